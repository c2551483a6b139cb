import type { UnitNoteList } from '@tavo/contract/schemas/workshop';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePermissions } from '@/features/staff/panel/panel';
import { ru } from '@/i18n';
import { DangerButton, PanelButton, TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { useAlertBorder } from '../../floor/alert-border';
import { moveUnit } from '../../floor/floor-calls';
import {
  asksBeforeMove,
  leaveAskTexts,
  type Move,
  moveButtons,
  moveDoneText,
  releaseWarning,
} from '../stage-moves';
import type { Step } from '../use-step';

interface MoveBlockProps {
  list: UnitNoteList;
  step: Step;
  /** Follows a refusal too: the unit may be somewhere else by now. */
  onAnswered: () => unknown;
}

export function MoveBlock({ list, step, onAnswered }: MoveBlockProps) {
  const [pending, setPending] = useState<Move | null>(null);
  const buttons = moveButtons(list.stage, usePermissions());

  const send = (move: Move) =>
    step.run(
      () => moveUnit(list.unitId, move),
      (result) => {
        setPending(null);
        if (result.ok) step.toast(moveDoneText(result.value, move));
        else step.toast(result.message, 'error');
        onAnswered();
      },
    );

  if (pending) {
    return (
      <LeaveQuestion
        move={pending}
        list={list}
        busy={step.busy}
        onConfirm={() => send(pending)}
        onCancel={() => setPending(null)}
      />
    );
  }
  if (buttons.length === 0) return null;
  return (
    <View style={styles.block}>
      {buttons.map(({ move, label }) => (
        <PanelButton
          key={move}
          title={label}
          busy={step.busy}
          onPress={() => (asksBeforeMove(move) ? setPending(move) : send(move))}
        />
      ))}
    </View>
  );
}

interface LeaveQuestionProps {
  move: Move;
  list: UnitNoteList;
  busy: boolean;
  onConfirm: () => void;
  onCancel: () => void;
}

function LeaveQuestion({ move, list, busy, onConfirm, onCancel }: LeaveQuestionProps) {
  const { danger } = useTheme();
  const { ask, yes, anyway } = leaveAskTexts(move);
  const warning = releaseWarning(list.items, move);
  return (
    <Card style={[styles.block, useAlertBorder(warning !== null)]}>
      {warning ? (
        <>
          <AppText color={danger}>{warning.title}</AppText>
          {warning.lines.map((line, index) => (
            <AppText key={index}>• {line}</AppText>
          ))}
          <DangerButton title={anyway} busy={busy} onPress={onConfirm} />
        </>
      ) : (
        <>
          <AppText>{ask}</AppText>
          <PanelButton title={yes} busy={busy} onPress={onConfirm} />
        </>
      )}
      <TextButton tone="muted" title={ru.common.cancel} disabled={busy} onPress={onCancel} />
    </Card>
  );
}

const styles = StyleSheet.create({ block: { marginTop: 16, gap: 10 } });
