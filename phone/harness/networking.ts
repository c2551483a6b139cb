import { type ClientRequest, request } from 'node:http';
import { DeviceEventEmitter } from 'react-native';

export interface Call {
  method: string;
  url: string;
  headers: Record<string, string>;
  status?: number;
}

/** Every call that the app has made. */
export const calls: Call[] = [];
const running = new Map<number, ClientRequest>();

/** The event stream aside, which never ends. */
export const isCalling = () => [...running.values()].some(({ path }) => !path.endsWith('/events'));

let isOver = false;

/** After the last test the app is gone: no answer may reach it, nor to a call that its end still makes. */
export function goSilent() {
  isOver = true;
  running.clear();
}

/** Android's networking over Node's HTTP: React Native's own XMLHttpRequest runs above it. */
export default {
  sendRequest(
    method: string,
    url: string,
    id: number,
    headerPairs: [string, string][],
    body: { string?: string; base64?: string },
    _responseType: string,
    isIncremental: boolean,
  ) {
    if (isOver) return;
    const call: Call = { method, url, headers: Object.fromEntries(headerPairs) };
    calls.push(call);

    function tell(event: string, ...details: unknown[]) {
      if (running.has(id)) DeviceEventEmitter.emit(event, [id, ...details]);
    }
    function end(error?: Error) {
      tell('didCompleteNetworkResponse', error?.message ?? null, false);
      running.delete(id);
    }

    const outgoing = request(url, { method, headers: call.headers, agent: false }, (answer) => {
      let text = '';
      call.status = answer.statusCode;
      tell('didReceiveNetworkResponse', answer.statusCode, answer.headers, url);
      answer.setEncoding('utf8').on('error', end);
      answer.on('data', (part: string) => {
        if (isIncremental) tell('didReceiveNetworkIncrementalData', part, 0, -1);
        else text += part;
      });
      answer.on('end', () => {
        if (!isIncremental) tell('didReceiveNetworkData', text);
        end();
      });
    });
    running.set(id, outgoing);
    outgoing.on('error', end).end(body.base64 ? Buffer.from(body.base64, 'base64') : body.string);
  },

  abortRequest(id: number) {
    const outgoing = running.get(id);
    running.delete(id);
    outgoing?.destroy();
  },
};
