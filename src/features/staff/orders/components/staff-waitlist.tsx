/*
 * Gives owners and managers an overview of which models riders are waiting for, in the order
 * byDemand puts them. Each model is a card that can be expanded to show its demand trend and the
 * clients in line. A single live tick drives the overview load and is passed down to the client
 * list, so one waitlist event refreshes both. The parent remembers which card is open, and the
 * cards only report presses.
 */
import type { WaitlistModelId } from '@tavo/contract/schemas/waitlist';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import { fetchWaitlistOverview } from '@/features/catalog/waitlist/waitlist';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { Raised } from '@/ui/display/cards';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { LoadFailure } from '@/ui/screens/list-status';
import { usePanel } from '../../panel/panel';
import { byDemand, trendLines, type WaitedModel } from '../waitlist-views';
import { WaitingClients } from './waiting-clients';

const texts = ru.staffWaitlist;

/**
 * The role is checked before the overview mounts, so other roles cause no request. While the
 * profile is not loaded the role is undefined, which also draws nothing.
 */
export function StaffWaitlist() {
  const role = usePanel(({ me }) => me?.role);
  return role === 'owner' || role === 'manager' ? <WaitingOverview /> : null;
}

function WaitingOverview() {
  const live = useLiveTick('waitlist.updated');
  const load = useLoad(fetchWaitlistOverview, live);
  // Data may be missing, and the tests below allow for it: the empty text needs a loaded list of
  // length 0, as undefined does not equal 0, and the cards fall back to an empty array. The hint
  // line gives way on an error, where the failure notice speaks instead.
  const { status, data } = load;
  // Holding one id keeps at most one card open. With A open, pressing B stores B and closes A;
  // pressing B again stores null and closes everything.
  const [expanded, setExpanded] = useState<WaitlistModelId | null>(null);

  return (
    <View style={styles.overview}>
      <LoadFailure load={load} failureText={texts.loadFailed} />
      {status !== 'error' && <AppText variant="hint">{data ? texts.hint : texts.loading}</AppText>}
      {data?.models.length === 0 && <AppText>{texts.empty}</AppText>}
      {byDemand(data?.models ?? []).map((model) => (
        <WaitedModelCard
          key={model.modelId}
          model={model}
          live={live}
          isExpanded={model.modelId === expanded}
          onToggle={() => setExpanded(model.modelId === expanded ? null : model.modelId)}
        />
      ))}
    </View>
  );
}

interface WaitedModelCardProps {
  model: WaitedModel;
  live: number;
  isExpanded: boolean;
  onToggle: () => void;
}

/**
 * The trend and the clients are mounted only while the card is expanded. Clients are therefore not
 * fetched until someone asks for them, and collapsing the card drops the further pages that were
 * loaded.
 */
function WaitedModelCard({ model, live, isExpanded, onToggle }: WaitedModelCardProps) {
  return (
    <View role="article" aria-label={model.modelName}>
      <Raised style={styles.model}>
        <AppText variant="heading">{model.modelName}</AppText>
        <AppText>{texts.waitingNow(model.count)}</AppText>
        <AppText variant="hint">{texts.newIn90Days(model.newSubscriptions90d)}</AppText>
        <TextButton inline title={isExpanded ? texts.collapse : texts.expand} onPress={onToggle} />
        {isExpanded && (
          <>
            <DemandTrend model={model} />
            <WaitingClients modelId={model.modelId} live={live} />
          </>
        )}
      </Raised>
    </View>
  );
}

function DemandTrend({ model }: { model: WaitedModel }) {
  // Each line is its own React key, so trendLines has to return lines that differ from one
  // another. An empty result is replaced by a single placeholder line.
  const lines = trendLines(model);
  return (
    <View style={styles.trend}>
      <SectionLabel style={styles.trendTitle}>{texts.trendTitle}</SectionLabel>
      {(lines.length > 0 ? lines : [texts.trendEmpty]).map((line) => (
        <AppText key={line} variant="hint">
          {line}
        </AppText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  overview: { marginTop: 4, gap: 12 },
  model: { paddingHorizontal: 18, paddingTop: 18, paddingBottom: 8, gap: 4 },
  trend: { marginBottom: 10 },
  trendTitle: { marginTop: 0, marginBottom: 6, marginLeft: 0 },
});
