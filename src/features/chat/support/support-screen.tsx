/*
 * Draws the support entry page: the desk's status with the user's unread count and the way into
 * the chat, two more buttons for an agent, and the list of common questions. The status is read
 * from the shared support store, while the questions are loaded here under a tick as their key.
 * The two arrive independently, so either part can be on screen without the other.
 */
import { StyleSheet, View } from 'react-native';
import { messageFor } from '@/core/messages';
import { useLoad } from '@/core/use-load';
import { useToday } from '@/core/use-now';
import { ru } from '@/i18n';
import { PanelButton, PrimaryButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { ListStatus } from '@/ui/screens/list-status';
import { useTheme } from '@/ui/theme/theme';
import { FaqList } from './components/faq-list';
import { OnlineBadge } from './components/online-badge';
import { SupportPage } from './components/support-page';
import { loadFaq, useFaqTick, useSupportMe } from './support';
import { onlineLabel, statusText } from './support-views';

const texts = ru.support226;

export function SupportScreen() {
  const { danger } = useTheme();
  const me = useSupportMe();
  // The status text needs this moment only to tell on which day the next opening falls.
  const today = useToday();
  // A `support.changed` event raises the tick, say from 0 to 1, and with it changes the key of
  // this load.
  const faq = useLoad(loadFaq, useFaqTick());

  // Until the first status arrives `me` is null: the badge reads offline, and the unread line and
  // the agent's buttons are left out, but the button into the chat is there from the start.
  return (
    <SupportPage title={texts.chatTitle}>
      <Card style={styles.intro}>
        <AppText>{texts.intro}</AppText>
        <View style={styles.status}>
          <OnlineBadge {...onlineLabel(me)} />
          <AppText variant="hint" style={styles.sentence}>
            {statusText(me, today.getTime())}
          </AppText>
        </View>
        {me !== null && me.unread > 0 && (
          <AppText color={danger}>{texts.unread(me.unread)}</AppText>
        )}
        <PrimaryButton title={texts.write} onPress={() => openScreen('/support-chat')} />
      </Card>

      {me?.agent && (
        <View style={styles.tools}>
          <PanelButton
            title={texts.agentEntry(me.agentUnread)}
            onPress={() => openScreen('/staff-support')}
            style={styles.tool}
          />
          <PanelButton
            title={texts.faqEdit}
            onPress={() => openScreen('/support-faq-edit')}
            style={styles.tool}
          />
        </View>
      )}

      <SectionLabel>{texts.faqTitle}</SectionLabel>
      <ListStatus
        load={faq}
        rows={faq.data?.items}
        emptyText={texts.faqEmpty}
        failureText={`${texts.faqFailed}. ${messageFor(faq.error)}`}
      />
      {faq.data && <FaqList items={faq.data.items} />}
    </SupportPage>
  );
}

/**
 * `sentence` takes the width left beside the badge, so a long status wraps; the two `tool` buttons
 * split their row evenly.
 */
const styles = StyleSheet.create({
  intro: { gap: 14 },
  status: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  sentence: { flex: 1 },
  tools: { flexDirection: 'row', gap: 10, marginTop: 12 },
  tool: { flex: 1 },
});
