import {
  Children,
  Component,
  isValidElement,
  memo,
  type ReactNode,
  useId,
  useLayoutEffect,
  useRef,
} from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { enterRow, holdWhatMoves, noteEmptied, useIsHeld } from './steady-places';
import { useMayMove } from './use-may-move';

interface SteadyRowProps {
  id: string;
  list: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * A card that comes and goes by itself. Where it has just come or moved to it takes no press: that
 * was meant for what stood there before.
 */
export function SteadyRow({ id, list, style, children }: SteadyRowProps) {
  const view = useRef<View>(null);
  // A long list uses its views again for other rows.
  useLayoutEffect(() => enterRow(list, id, view.current), [list, id]);
  return (
    // Android would drop the plain view, and move all that is in it when the hold needs it back.
    <View ref={view} collapsable={false} style={[style, useIsHeld(list, id) && styles.held]}>
      {children}
    </View>
  );
}

interface SteadyListProps {
  /** Names the list and its filter: the first rows of either take presses at once. */
  list: string;
  isEmpty: boolean;
  /** Runs just before rows come, go or move. */
  onRedraw?: () => void;
  children: ReactNode;
}

/** Around all that is drawn anew with the rows. While it is covered it keeps those that were read. */
export function SteadyList(props: SteadyListProps) {
  return <Kept {...props} mayMove={useMayMove()} />;
}

class Redrawn extends Component<SteadyListProps & { mayMove: boolean }> {
  getSnapshotBeforeUpdate(was: SteadyListProps) {
    const { list, isEmpty, onRedraw } = this.props;
    if (isEmpty && !was.isEmpty && was.list === list) noteEmptied(list);
    onRedraw?.();
    holdWhatMoves();
    return null;
  }

  /** React wants it beside the one above. */
  componentDidUpdate() {}

  render() {
    return this.props.children;
  }
}

const Kept = memo(Redrawn, (was, now) => !now.mayMove && !was.isEmpty && was.list === now.list);

interface SteadyRowsProps {
  /** Where it changes the rows at once. */
  filter?: string;
  /** The style of each row. */
  style?: StyleProp<ViewStyle>;
  /** The cards, each with its key. */
  children: ReactNode;
}

/** A short list of cards that come and go by themselves. */
export function SteadyRows({ filter = '', style, children }: SteadyRowsProps) {
  const list = `${useId()} ${filter}`;
  const cards = Children.toArray(children).filter(isValidElement);
  return (
    <SteadyList list={list} isEmpty={cards.length === 0}>
      {cards.map((card) => (
        <SteadyRow key={card.key} id={String(card.key)} list={list} style={style}>
          {card}
        </SteadyRow>
      ))}
    </SteadyList>
  );
}

const styles = StyleSheet.create({ held: { pointerEvents: 'none' } });
