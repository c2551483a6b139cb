/*
 * Puts the device screen together: a list with a head for refresh and errors, a footer for the
 * next page and for ending the other sign-ins, and a sheet that confirms. Rows and texts are
 * derived from the model's state on each render. Ending takes two steps: a button only stores a
 * question, which opens the sheet, and the answer there runs the action. Failures stay as lines in
 * the head, and those of an action or a next page also come as a toast.
 */
import { StyleSheet, View } from 'react-native';
import { messageFor } from '@/core/messages';
import { parkNow } from '@/core/park-now';
import { useSession } from '@/core/session/session';
import type { AuthContext } from '@/core/session/session-state';
import { ProfileSettingsHeader } from '@/features/account/settings/profile-settings-header';
import { SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { DangerButton, GhostButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { ListScreen } from '@/ui/screens/list';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { toastFailure } from '@/ui/sheets/toast-failure';
import { showToast } from '@/ui/sheets/toast-store';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { deviceRows, questionTexts } from '../device-views';
import { useDevices } from '../devices';
import { type DevicesState, isOccupied } from '../devices-store';
import { DeviceCard } from './device-card';

const texts = ru.devices;

export function DeviceList({ context }: { context: AuthContext }) {
  const { model, state } = useDevices(context);
  // The sheet takes its texts from this value but its visibility from `state.confirmation`, so it
  // can be told to close while it still has something to show.
  const question = useLastShown(state.confirmation);
  // Not by a load: the list loads by itself, also under the finger.
  const isEnding = state.busy !== null;

  // The lines of what went wrong stand above the list, far from most of its buttons.
  async function showMore() {
    // The model catches a failed load and keeps it in the store, so the outcome has to be read
    // back from there.
    await model.load(true);
    // `state` in this closure still belongs to the render before the press.
    const { loadError } = model.store.getState();
    if (loadError !== null) toastFailure(loadError);
  }

  async function confirm() {
    await model.confirm();
    // A failure goes before the warning, so one answer gives at most one toast; the head shows
    // both.
    const { actionError, deliveryWarning } = model.store.getState();
    if (actionError !== null) toastFailure(actionError);
    else if (deliveryWarning) showToast(texts.deliveryWarning, 'error');
  }

  // Cards and the button for the others stay usable during a load, since a question may be asked
  // then. The loading buttons are blocked by loads and endings alike, because the model would
  // ignore them.
  return (
    <>
      <ListScreen
        rows={deviceRows(state, parkNow())}
        gap={12}
        renderRow={(row) => (
          <DeviceCard
            row={row}
            busy={state.busy === row.key}
            disabled={isEnding}
            onEnd={() => model.requestRevoke(row.key)}
          />
        )}
        header={<ListHead state={state} onRefresh={() => void model.load()} />}
        footer={
          <View style={styles.block}>
            {state.nextCursor !== null && (
              <GhostButton
                title={texts.more}
                onPress={() => void showMore()}
                busy={state.loading === 'more'}
                disabled={isOccupied(state)}
              />
            )}
            <DangerButton
              title={texts.revokeOthers}
              onPress={model.requestOthers}
              busy={state.busy === 'others'}
              disabled={isEnding || state.items.length === 0}
            />
          </View>
        }
      />
      {question && (
        <ConfirmSheet
          {...questionTexts(question)}
          visible={state.confirmation !== null}
          danger
          busy={state.busy !== null}
          onConfirm={() => void confirm()}
          onCancel={model.cancel}
        />
      )}
    </>
  );
}

function ListHead({ state, onRefresh }: { state: DevicesState; onRefresh: () => void }) {
  // The capital letter matters: JSX takes a lowercase tag for a built-in element.
  const Header = useSession(({ role }) => role === 'rider')
    ? ProfileSettingsHeader
    : SettingsHeader;
  // The empty text shows only while no load runs and no load error stands, so that a running or
  // failed load is not presented as an empty list.
  const { items, loading, loadError, actionError, deliveryWarning } = state;
  return (
    <>
      <Header title={texts.title} />
      <View style={styles.block}>
        <AppText variant="hint">{texts.hint}</AppText>
        <AppText variant="hint">{texts.clock}</AppText>
        <GhostButton
          title={texts.refresh}
          onPress={onRefresh}
          busy={loading === 'refresh'}
          disabled={isOccupied(state)}
        />
        {loadError !== null && <ErrorLine text={messageFor(loadError)} />}
        {actionError !== null && <ErrorLine text={messageFor(actionError)} />}
        {deliveryWarning && <ErrorLine text={texts.deliveryWarning} />}
        {loading === null && loadError === null && items.length === 0 && (
          <AppText variant="hint">{texts.empty}</AppText>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({ block: { paddingVertical: 12, gap: 12 } });
