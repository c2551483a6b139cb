/*
 * Holds a rider's club card together with the editor that changes it, and runs the calls that
 * read, prepare, publish, show, hide and withdraw it. Reads go through `read`, preparations and
 * changes through `act`; both end in `settle`, which writes an answer only if no later call or
 * reset has come. `busy` keeps loads, edits and further actions out during an action, whereas a
 * load doesn't set it and can be overtaken. To publish, the order is: open the editor, choose
 * fields, confirm that there are no other conditions, prepare, agree, publish.
 */
import { CLUB_FIELDS, type ClubField } from '@tavo/contract/club-card';
import type {
  ClubCardFields,
  MyClubCard,
  PreparedClubCard,
} from '@tavo/contract/schemas/club-card';
import { createStore } from 'zustand/vanilla';
import { changedFields } from '@/core/record-changes';
import type { Session } from '@/core/session/create-session';
import type { ClubCardApi } from './club-card-api';
import {
  editableClubFields,
  isClubCardStale,
  isClubCardUnavailable,
  isConfigurable,
  mayBeMade,
  sharedClubUrl,
  unpublished,
} from './club-card-rules';

export interface ClubCardEditor {
  /** The card that the editor was opened on: the rider consents to what it showed. */
  snapshot: MyClubCard;
  fields: ClubCardFields;
  noAdditionalConditions: boolean;
  /** The consent document for exactly these fields. */
  prepared: PreparedClubCard | null;
  agreed: boolean;
  /** The card gets a new link, and the old one dies. */
  rotate: boolean;
}

export interface ClubCardState {
  status: 'idle' | 'loading' | 'ready' | 'error';
  data: MyClubCard | null;
  /** A preparation or a change is under way. */
  busy: boolean;
  error: unknown;
  editor: ClubCardEditor | null;
}

export interface ClubCardDependencies {
  api: ClubCardApi;
  authorized: Session['authorized'];
}

/**
 * Merged into the state, so a key that is left out keeps its present value.
 */
type Outcome = Partial<ClubCardState>;

const INITIAL: ClubCardState = {
  status: 'idle',
  data: null,
  busy: false,
  error: null,
  editor: null,
};
/**
 * The editor goes with the card, because it was built on a snapshot of it.
 */
const CARD_DROPPED: Outcome = { status: 'error', data: null, editor: null };

/**
 * An editor with no field chosen has nothing to prepare.
 */
export const canPrepare = ({ noAdditionalConditions, fields }: ClubCardEditor) =>
  noAdditionalConditions && CLUB_FIELDS.some((field) => fields[field]);

export const canPublish = ({ agreed, noAdditionalConditions }: ClubCardEditor) =>
  agreed && noAdditionalConditions;

export type ClubCardModel = ReturnType<typeof createClubCardModel>;

/** The club card as one screen holds it. No action fails: each answers whether it went through. */
export function createClubCardModel({ api, authorized }: ClubCardDependencies) {
  const store = createStore<ClubCardState>(() => INITIAL);
  /** Raised by each call and each reset: only the latest call's answer counts. */
  let generation = 0;

  // Turns a rejected call into an outcome instead of passing the rejection on. `error` is added
  // after what `onFailure` returns, so it is always the failure itself.
  async function settle(call: () => Promise<Outcome>, onFailure: (error: unknown) => Outcome) {
    generation += 1;
    const startedIn = generation;
    const { done, outcome } = await call().then(
      (outcome) => ({ done: true, outcome }),
      (error: unknown) => ({ done: false, outcome: { ...onFailure(error), error } }),
    );
    // Nothing is written here, not even `busy`: that belongs to the later call by now.
    if (generation !== startedIn) return 'overtaken';
    // Success doesn't clear an earlier `error` by itself. `load` and `act` clear it when they
    // start, and `retry` passes null through `more`.
    store.setState({ ...outcome, busy: false });
    return done ? 'done' : 'failed';
  }

  async function read(more: Outcome = {}): Promise<boolean> {
    const end = await settle(
      async () => {
        const data = await authorized(api.mine);
        // A card that can't be configured closes an open editor; otherwise the editor survives the
        // read. `more` comes last so that it wins.
        return { status: 'ready', data, ...(!isConfigurable(data) && { editor: null }), ...more };
      },
      (error) => (isClubCardUnavailable(error) ? CARD_DROPPED : { status: 'error', data: null }),
    );
    return end === 'done';
  }

  async function load(): Promise<boolean> {
    // A read during an action would raise `generation`, and the action's answer would be thrown
    // away.
    if (store.getState().busy) return false;
    store.setState({ status: 'loading', error: null });
    return read();
  }

  // The check and the flag are set before the first await, so of two quick taps the second answers
  // false without a call.
  async function act(...steps: Parameters<typeof settle>): Promise<boolean> {
    if (store.getState().busy) return false;
    store.setState({ busy: true, error: null });
    const end = await settle(...steps);
    const { status, data } = store.getState();
    // A load that this action overtook will never end the wait.
    if (end !== 'overtaken' && status === 'loading') {
      // With a card held, waiting simply ends. Without one it has to be read, and that read leaves
      // the action's error in place.
      if (data) store.setState({ status: 'ready' });
      else void read();
    }
    return end === 'done';
  }

  /** When the answer is lost, only the card tells whether the change was made: `isMade` reads it. */
  function change(
    call: (accessToken: string) => Promise<MyClubCard | null>,
    isMade: (card: MyClubCard) => boolean,
  ) {
    /** The card after a lost answer; null when that can't be read either. */
    let found: MyClubCard | null = null;

    async function make() {
      try {
        return await authorized(call);
      } catch (failure) {
        // A clear refusal needs no second look at the card.
        if (!mayBeMade(failure)) throw failure;
        // Kept outside `make` so that the failure handler can store it: even when the change
        // wasn't made, this is the newest card known.
        found = await authorized(api.mine).catch(() => null);
        if (!found || !isMade(found)) throw failure;
        return found;
      }
    }

    return act(
      async () => ({ status: 'ready', data: await make(), editor: null }),
      (error) => {
        // The editor isn't mentioned and so stays open, with the same draft ready for another try.
        // With no card found, the status is an error and the data null.
        if (mayBeMade(error)) return { status: found ? 'ready' : 'error', data: found };
        return isClubCardStale(error) ? CARD_DROPPED : {};
      },
    );
  }

  /** Changes the open editor, unless `changesOf` refuses. */
  function edit(changesOf: (editor: ClubCardEditor) => Partial<ClubCardEditor> | null) {
    // Edits wait while an action runs, since `prepareEditor` writes back the editor it read at its
    // start.
    const { editor, busy } = store.getState();
    const changes = editor && !busy && changesOf(editor);
    if (changes) store.setState({ editor: { ...editor, ...changes } });
  }

  return {
    store,
    load,
    /** Loads while the last failure stays on screen. */
    async retry(): Promise<void> {
      if (!store.getState().busy) await read({ error: null });
    },

    async openEditor(rotate = false): Promise<void> {
      // Also false when an action is busy or a later call overtook the load, so the editor opens
      // only on a card just read.
      if (!(await load())) return;
      const { data } = store.getState();
      if (!data || !isConfigurable(data)) return;
      store.setState({
        editor: {
          snapshot: data,
          fields: editableClubFields(data),
          noAdditionalConditions: false,
          prepared: null,
          agreed: false,
          rotate,
        },
      });
    },

    closeEditor() {
      if (!store.getState().busy) store.setState({ editor: null });
    },

    // A field without a value in the snapshot can't be switched at all. An accepted choice drops
    // the document, which was made for the former fields: after it `publishEditor` answers false
    // until the rider prepares and agrees again.
    choose: (field: ClubField, on: boolean) =>
      edit(({ snapshot, fields }) =>
        snapshot.preview[field] === null
          ? null
          : { fields: { ...fields, [field]: on }, prepared: null, agreed: false },
      ),

    // Takes back the consent but keeps the document, as the fields are unchanged.
    conditionsNone: (noAdditionalConditions: boolean) =>
      edit(() => ({ noAdditionalConditions, agreed: false })),

    // Refused without a document, for there is nothing to agree to yet.
    agree: (agreed: boolean) => edit(({ prepared }) => prepared && { agreed }),

    async prepareEditor(): Promise<boolean> {
      const { editor } = store.getState();
      if (!editor || !canPrepare(editor)) return false;
      const { snapshot, fields, rotate } = editor;
      // Taken from the snapshot and not from the current data, so the park gets the proofs of the
      // preview that the rider saw.
      const { consentVersion, previewProofs } = snapshot;
      const body = { fields, consentVersion, previewProofs, conditions: '', rotate };
      return act(
        async () => {
          const prepared = await authorized((token) => api.prepare(token, body));
          return { editor: { ...editor, prepared, agreed: false } };
        },
        (error) => (isClubCardUnavailable(error) ? CARD_DROPPED : { editor: null }),
      );
    },

    async publishEditor(): Promise<boolean> {
      const { editor } = store.getState();
      if (!editor?.prepared || !canPublish(editor)) return false;
      // The fields come from the prepared document, so a lost answer is judged by what was sent.
      // With `preparedAt` 5, a card accepted at 4 is an earlier publication, and one accepted at 6
      // counts if its fields are equal.
      const { draftId, documentHash, preparedAt, fields } = editor.prepared;
      return change(
        (token) =>
          api.publish(token, {
            draftId,
            documentHash,
            accepted: true,
            noAdditionalConditions: true,
          }),
        // Another phone of the rider's may have published other details meanwhile.
        (card) =>
          card.acceptedAt !== null &&
          card.acceptedAt >= preparedAt &&
          changedFields(card.fields, fields) === null,
      );
    },

    async setVisibility(visible: boolean): Promise<boolean> {
      // Sends only a real change. Without a card, or from a server without badges, the flag is
      // undefined, which equals neither true nor false, so the answer is false.
      if (store.getState().data?.badgeVisible !== !visible) return false;
      // Showing also needs a link that can go into the QR code. The same test judges the direct
      // answer and the card read after a lost one.
      const isConfirmed = (card: MyClubCard) =>
        card.badgeVisible === visible && (!visible || sharedClubUrl(card) !== null);
      return change(async (token) => {
        const card = await api.setVisibility(token, visible);
        if (!isConfirmed(card)) throw new Error('Club card visibility was not confirmed');
        return card;
      }, isConfirmed);
    },

    revoke: () =>
      change(
        async (token) => {
          await api.revoke(token);
          // Read after the call, since its answer carries no card: the withdrawn one is derived
          // from the card held.
          const { data } = store.getState();
          return data && unpublished(data);
        },
        (card) => !card.published,
      ),

    reset() {
      // Without this, an answer still under way would write the former card into the cleared
      // store.
      generation += 1;
      store.setState(INITIAL);
    },
  };
}
