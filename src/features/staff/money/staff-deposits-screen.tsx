/*
 * Draws the deposits register for staff who hold the viewDeposits permission and redirects
 * everyone else to /more. The request belongs to an inner component that mounts only after the
 * permission check, so a visitor without the right does not start it. Once data arrives, two view
 * builders turn it and the current time into a headline figure and titled sections of rows. A row
 * that names a rider leads on to that rider's card.
 */
import type { DepositsView } from '@tavo/contract/schemas/deposits';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { Redirect } from 'expo-router';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { LoadFailure } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { useTheme } from '@/ui/theme/theme';
import { fonts, radii } from '@/ui/theme/tokens';
import { openClientCard } from '../panel/open-client-card';
import { useCan } from '../panel/panel';
import { SettingsHeader } from '../panel/settings-shell';
import { type DepositRow, depositsScreen, depositsTile } from './money-views';
import { useDeposits } from './use-deposits';

const texts = ru.money225;

export function StaffDepositsScreen() {
  return useCan('viewDeposits') ? <Deposits /> : <Redirect href="/more" />;
}

/**
 * The register depends on data alone and not on status, so figures already held stay on screen
 * beside a failure notice while a later load goes wrong.
 */
function Deposits() {
  const load = useDeposits();
  const { status, data } = load;
  return (
    <AppScreen header={<SettingsHeader title={texts.title} />}>
      <View style={styles.body}>
        <LoadFailure load={load} />
        {status === 'loading' && <AppText variant="hint">{ru.common.loading}</AppText>}
        {data && <Register view={data} />}
      </View>
    </AppScreen>
  );
}

/**
 * With no sections the general list heading is still drawn. The empty text joins it only when
 * totalRub is known: a null total leaves the bare heading, because nothing can then be said about
 * the list being empty.
 */
function Register({ view }: { view: DepositsView }) {
  const { textMuted } = useTheme();
  // One reading of the clock feeds both builders, so the headline figure and the sections are
  // worked out for the same moment.
  const now = useNow(MINUTE_MS);
  const { value, na } = depositsTile(view, now);
  const { paidOfDue, hint, sections } = depositsScreen(view, now);
  return (
    <>
      <Card style={styles.card}>
        <AppText variant="number" color={na ? textMuted : undefined}>
          {value}
        </AppText>
        {paidOfDue !== null && <AppText>{paidOfDue}</AppText>}
        {hint !== null && <AppText variant="hint">{hint}</AppText>}
      </Card>
      {sections.length === 0 && (
        <>
          <SectionLabel style={styles.heading}>{texts.listTitle}</SectionLabel>
          {view.totalRub !== null && <AppText variant="hint">{texts.listEmpty}</AppText>}
        </>
      )}
      {sections.map(({ key, title, rows }) => (
        <Fragment key={key}>
          <SectionLabel style={styles.heading}>{title}</SectionLabel>
          {rows.map((row) => (
            <Mismatch key={row.key} row={row} />
          ))}
        </Fragment>
      ))}
    </>
  );
}

/**
 * A row whose riderId is null gets no press handler at all, so openClientCard is not called
 * without an id.
 */
function Mismatch({ row: { title, bikes, text, riderId: id } }: { row: DepositRow }) {
  const { gold } = useTheme();
  return (
    <Card
      accessibilityLabel={title}
      onPress={id === null ? undefined : () => openClientCard(id)}
      style={styles.card}
    >
      <AppText style={fonts.semibold}>{title}</AppText>
      {bikes !== null && <AppText variant="hint">{bikes}</AppText>}
      <AppText color={gold}>{text}</AppText>
    </Card>
  );
}

const styles = StyleSheet.create({
  body: { marginTop: 14, gap: 10 },
  heading: { marginTop: 12, marginBottom: 0 },
  card: { gap: 3, padding: 14, borderRadius: radii.l },
});
