/*
 * The support agent's desk: the away switch above the list of threads, each of which opens its own
 * screen. The list is loaded with a support tick that passes through useWhileFocused. One who is
 * not an agent sees a refusal in place of both.
 */
import { useLoad } from '@/core/use-load';
import { useToday } from '@/core/use-now';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { useWhileFocused } from '@/ui/navigation/use-while-focused';
import { ThreadList } from '../conversation/thread-list';
import { AwayCard } from './components/away-card';
import { SupportPage } from './components/support-page';
import { loadAgentThreads, useSupportMe, useSupportTick } from './support';
import { isRefusal, supportThreadView } from './support-views';

const texts = ru.support226;

export function StaffSupportScreen() {
  // Can be null, and that is not a refusal: the check below is for agent === false, so the page
  // does not show the refusal text before the answer is known. A refused thread load leads to the
  // same text.
  const me = useSupportMe();
  const threads = useLoad(loadAgentThreads, useWhileFocused(useSupportTick()));
  // Read once here and shared, so the rows are dated against the same day.
  const today = useToday();

  return (
    <SupportPage title={texts.agentTitle}>
      {me?.agent === false || isRefusal(threads.error) ? (
        <AppText variant="hint">{texts.forbidden}</AppText>
      ) : (
        <>
          <AwayCard me={me} />
          <ThreadList
            load={threads}
            rows={threads.data?.items.map((row) => supportThreadView(row, today))}
            failedText={texts.agentFailed}
            emptyText={texts.agentEmpty}
            onOpen={(id) => openScreen({ pathname: '/staff-support/[id]', params: { id } })}
          />
        </>
      )}
    </SupportPage>
  );
}
