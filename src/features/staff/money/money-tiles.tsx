/*
 * Shows the money section of the panel: net profit and deposits, each behind its own right. The
 * right is checked before a tile is mounted, so its data is not requested by this section for
 * somebody without it. While loading, a tile shows a placeholder; after that money-views turns the
 * data, null included, into its text.
 */
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useLoadOf } from '@/core/use-load';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { openScreen } from '@/ui/navigation/open-screen';
import { useOnReturn } from '@/ui/navigation/use-on-return';
import { useBranchPoint } from '../branch/branches';
import { FigureTile, TileGroup } from '../panel/figure-tile';
import { useCan } from '../panel/panel';
import { fetchNetProfit } from './money-calls';
import { depositsTile, loadingTile, netProfitTile } from './money-views';
import { useDeposits } from './use-deposits';

const texts = ru.money225;

export function MoneyTiles() {
  const withProfit = useCan('viewFinance');
  const withDeposits = useCan('viewDeposits');
  if (!withProfit && !withDeposits) return null;
  return (
    <TileGroup title={texts.section}>
      {withProfit && <NetProfit />}
      {withDeposits && <Deposits />}
    </TileGroup>
  );
}

function NetProfit() {
  const point = useBranchPoint();
  // Loaded per branch point, so choosing another branch asks for that branch's profit.
  const { status, data, reload } = useLoadOf(point, () => fetchNetProfit(point));
  // No event tells of the profit, and the tab stays mounted between visits.
  useOnReturn(reload);
  const tile = status === 'loading' ? loadingTile(texts.netProfit) : netProfitTile(data);
  return <FigureTile {...tile} />;
}

function Deposits() {
  const { status, data } = useDeposits();
  // Renews `now` every minute, so the age of the data in the hint grows without a new load.
  const now = useNow(MINUTE_MS);
  const tile = status === 'loading' ? loadingTile(texts.deposits) : depositsTile(data, now);
  return (
    <FigureTile
      {...tile}
      border={tile.warn ? 'gold' : undefined}
      onPress={() => openScreen('/staff-deposits')}
    />
  );
}
