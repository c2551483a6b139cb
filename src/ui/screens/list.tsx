import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { useScrollToTop } from 'expo-router';
import {
  type ReactElement,
  type Ref,
  useCallback,
  useId,
  useImperativeHandle,
  useMemo,
  useRef,
} from 'react';
import { type RefreshControlProps, type ScrollView, StyleSheet, View } from 'react-native';

import { useKeyboardInset } from './keyboard-inset';
import { ScreenRoot, useContentRoom } from './screen-root';
import { SteadyList, SteadyRow } from './steady-rows';
import { useKeptPlace } from './use-kept-place';

/** What every row has: a key of its own, and a type that rows of the same build share. */
export interface ListRow {
  key: string;
  type: string;
}

export interface ListProps<R extends ListRow> extends Pick<
  FlashListProps<R>,
  'contentContainerStyle' | 'onEndReached' | 'onLayout' | 'onScroll' | 'onStartReached'
> {
  rows: readonly R[];
  /** What the rows are chosen by: those of another filter take presses at once. */
  filter?: string;
  /** Rows in view are drawn anew whenever this is another function. */
  renderRow: (row: R) => ReactElement | null;
  /** The room between rows. */
  gap?: number;
  header?: ReactElement | null;
  footer?: ReactElement | null;
  refreshControl?: ReactElement<RefreshControlProps>;
  ref?: Ref<FlashListRef<R>>;
}

const keyOf = (row: ListRow) => row.key;
const typeOf = (row: ListRow) => row.type;

/** A list of any length: it draws only the rows in view and uses their views again. */
export function List<R extends ListRow>({
  rows,
  filter = '',
  renderRow,
  gap = 0,
  header,
  footer,
  ref,
  ...rest
}: ListProps<R>) {
  const list = useRef<FlashListRef<R>>(null);
  useImperativeHandle<FlashListRef<R> | null, FlashListRef<R> | null>(ref, () => list.current);
  useScrollToTop(list);
  const name = `${useId()} ${filter}`;
  const place = useKeptPlace(name, rows, list);
  const renderItem = useCallback(
    ({ item }: { item: R }) => (
      // With a view that was another row's, a press or the focus there would go over to this one.
      <SteadyRow key={item.key} id={item.key} list={name}>
        {renderRow(item)}
      </SteadyRow>
    ),
    [renderRow, name],
  );
  const Gap = useMemo(() => (gap > 0 ? () => <View style={{ height: gap }} /> : undefined), [gap]);

  return (
    <View ref={place.frame} style={styles.fill}>
      <SteadyList list={name} isEmpty={rows.length === 0} onRedraw={place.keepPlace}>
        <FlashList
          ref={list}
          data={rows}
          renderItem={renderItem}
          keyExtractor={keyOf}
          getItemType={typeOf}
          ItemSeparatorComponent={Gap}
          ListHeaderComponent={<View ref={place.header}>{header}</View>}
          ListFooterComponent={footer}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          scrollEventThrottle={32}
          {...rest}
        />
      </SteadyList>
    </View>
  );
}

export interface ListScreenProps<R extends ListRow> extends Omit<
  ListProps<R>,
  'contentContainerStyle' | 'onLayout' | 'onScroll' | 'ref'
> {
  /** The screen lies under the floating tab bar. */
  tabBar?: boolean;
}

/** The frame of `AppScreen` around a long list. */
export function ListScreen<R extends ListRow>({ tabBar = false, ...list }: ListScreenProps<R>) {
  const rootRef = useRef<View>(null);
  const listRef = useRef<FlashListRef<R>>(null);
  const scroller = useRef<Pick<ScrollView, 'scrollTo'>>({
    scrollTo(target) {
      if (typeof target !== 'object') return;
      listRef.current?.scrollToOffset({ offset: target.y ?? 0, animated: target.animated });
    },
  });
  const { inset, onScroll, onScrollLayout } = useKeyboardInset(rootRef, scroller);

  return (
    <ScreenRoot ref={rootRef} keyboardInset={inset}>
      <List
        ref={listRef}
        contentContainerStyle={useContentRoom(tabBar)}
        onScroll={onScroll}
        onLayout={onScrollLayout}
        {...list}
      />
    </ScreenRoot>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
