/*
 * Tests `AppSheet` and `ConfirmSheet` inside a `SheetHost`, with the bottom sheet library replaced
 * by a fake that has no motion. The fake keeps its own open state and reports back through
 * `onAnimate` and `onDismiss`, as the sheet's flow expects. Focus, the toast store and the fake
 * are shared by the tests, so focus, the fake's slow mode and the close mock are reset before each
 * one.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import {
  type ComponentType,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useState,
} from 'react';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { ConfirmSheet } from './confirm-sheet';
import { AppSheet, type AppSheetProps } from './sheet';
import { SheetHost } from './sheet-host';
import { showToast, toastStore } from './toast-store';

const screenFocus = vi.hoisted(() => ({ focused: true }));
vi.mock('expo-router', () => ({ useIsFocused: () => screenFocus.focused }));
vi.mock('react-native-safe-area-context', () => ({
  useSafeAreaInsets: () => ({ top: 0, bottom: 0 }),
}));

/**
 * The part of the library's modal props that the fake uses.
 */
interface ModalProps {
  ref: Ref<unknown>;
  children: ReactNode;
  enablePanDownToClose: boolean;
  onAnimate: () => void;
  onDismiss: () => void;
  backdropComponent: (props: object) => ReactNode;
  containerComponent: ComponentType<{ children: ReactNode }>;
}

/** Takes the notice that an opening sheet sends as soon as it is on screen. */
let slowSheet: ((onAnimate: () => void) => void) | null = null;

/** Opens and closes without motion; the handle stands for a drag to the bottom. */
function FakeModal(props: ModalProps) {
  const { ref, children, enablePanDownToClose, onAnimate, onDismiss, backdropComponent } = props;
  const { containerComponent: Container } = props;
  const [open, setOpen] = useState(false);
  // Reports the dismissal at once, as there is no closing motion to wait for.
  const close = () => {
    setOpen(false);
    onDismiss();
  };
  // With `slowSheet` set, presenting doesn't open anything: the test receives `onAnimate` and
  // decides when the sheet appears.
  useImperativeHandle(ref, () => {
    const present = () => (slowSheet ? slowSheet(onAnimate) : setOpen(true));
    return { present, dismiss: close, close };
  });
  // Gives notice only after the open state has been rendered, so the sheet isn't told that it
  // appeared before it is there.
  useEffect(() => {
    if (open) onAnimate();
  }, [open, onAnimate]);
  if (!open) return null;
  // The backdrop is drawn inside the container as well, so a tap beside the sheet can be tested.
  // The drag button obeys `enablePanDownToClose`, which is how a lock reaches it.
  return (
    <Container>
      {backdropComponent({ animatedIndex: { get: () => 0 } })}
      <button onClick={() => enablePanDownToClose && close()}>drag down</button>
      {children}
    </Container>
  );
}

// The modal is wrapped in an arrow function, so `FakeModal` is looked up when a sheet renders and
// not when the mock is set up.
vi.mock('@gorhom/bottom-sheet', () => ({
  BottomSheetModalProvider: ({ children }: { children: ReactNode }) => children,
  BottomSheetModal: (props: ModalProps) => <FakeModal {...props} />,
  BottomSheetView: ({ children }: { children: ReactNode }) => children,
  BottomSheetScrollView: ({ children }: { children: ReactNode }) => children,
}));

const onClose = vi.fn();
const sheet = (props: Partial<AppSheetProps> = {}) => (
  <SheetHost>
    <AppSheet visible title="Заявка" onClose={onClose} {...props} />
  </SheetHost>
);

beforeEach(() => {
  screenFocus.focused = true;
  slowSheet = null;
  onClose.mockClear();
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

describe('a sheet', () => {
  // Each way takes another path: the drag closes the fake itself, the tap presses the backdrop's
  // button, and the key goes to the document. Every test that uses the list must hold for all
  // three.
  const ways: [string, () => void][] = [
    ['a drag', () => fireEvent.click(screen.getByText('drag down'))],
    ['a tap beside it', () => fireEvent.click(screen.getByRole('button', { name: 'Закрыть' }))],
    ['the back button', () => fireEvent.keyDown(document, { key: 'Escape' })],
  ];

  // The same action is tried twice, so the second half proves that the lock held it back and not a
  // missing button.
  it.each(ways)('is closed by %s, but not while it is locked', (_way, close) => {
    const { rerender } = render(sheet({ locked: true }));
    act(close);
    expect(onClose).not.toHaveBeenCalled();
    expect(screen.getByRole('dialog', { name: 'Заявка' })).toBeTruthy();

    rerender(sheet());
    act(close);
    expect(onClose).toHaveBeenCalledOnce();
  });

  it.each(ways)(
    'that opens by itself is closed by %s only once it has been read',
    (_way, close) => {
      // Must come before the render, or the sheet would start its waiting time on the real clock.
      vi.useFakeTimers();
      const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));
      const { rerender } = render(sheet({ unasked: true }));
      // The wait lies above 1100 ms and at most at 1200. The first 1100 fall short, and the time
      // under the other screen doesn't count. After the return another 1100 still fall short, so
      // the wait began anew; 100 more complete it.
      pass(1100);
      act(close);
      // Another screen has covered it since: it is new to him again.
      screenFocus.focused = false;
      rerender(sheet({ unasked: true }));
      pass(2000);
      screenFocus.focused = true;
      rerender(sheet({ unasked: true }));
      pass(1100);
      act(close);
      expect(onClose).not.toHaveBeenCalled();

      pass(100);
      act(close);
      expect(onClose).toHaveBeenCalledOnce();
    },
  );

  it('that opens by itself leaves the toast to be read', () => {
    showToast('Сохранено');
    render(sheet({ unasked: true }));
    expect(toastStore.getState().text).toBe('Сохранено');
  });

  // The first toast ends when the sheet opens. The second comes later and must outlast the sheet's
  // hiding and return, so coming back with the screen may not count as a new opening.
  it('ends the toast before it, but not one that comes while it is open', () => {
    showToast('Вызов принят');
    const { rerender } = render(sheet());
    expect(toastStore.getState().text).toBeNull();
    showToast('Не удалось');
    screenFocus.focused = false;
    rerender(sheet());
    screenFocus.focused = true;
    rerender(sheet());
    expect(toastStore.getState().text).toBe('Не удалось');
  });

  // `busy` has to arrive at the sheet as its lock. `onCancel` is the shared mock, so a closing
  // that slipped through would be counted.
  it.each(ways)('that asks for a confirmation ignores %s while it is busy', (_way, close) => {
    render(
      <SheetHost>
        <ConfirmSheet
          visible
          busy
          title="Удалить?"
          confirmTitle="Да"
          onConfirm={vi.fn()}
          onCancel={onClose}
        />
      </SheetHost>,
    );
    act(close);
    expect(onClose).not.toHaveBeenCalled();
  });

  it('leaves the screens standing when its content cannot be drawn', () => {
    // React logs an error that a boundary catches; this keeps the expected one out of the test's
    // output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    let record: { name: string } | null = null;
    // Throws while `record` is null. Once it is filled, pressing the retry button draws the same
    // component again, this time with the name.
    const Content = () => record!.name;
    render(
      <SheetHost>
        Экран
        <AppSheet visible onClose={onClose}>
          <Content />
        </AppSheet>
      </SheetHost>,
    );
    expect(screen.getByText('Экран')).toBeTruthy();

    record = { name: 'Орлов' };
    fireEvent.click(screen.getByRole('button', { name: 'Повторить' }));
    expect(screen.getByText('Орлов')).toBeTruthy();
  });

  // The app hides the sheet here, not the person, so `onClose` must stay uncalled: otherwise the
  // owner would drop `visible` and nothing would come back.
  it('hides with its screen and comes back with it', () => {
    const { rerender } = render(sheet());
    screenFocus.focused = false;
    rerender(sheet());
    expect(screen.queryByRole('dialog')).toBeNull();
    screenFocus.focused = true;
    rerender(sheet());
    expect(screen.getByRole('dialog')).toBeTruthy();
    expect(onClose).not.toHaveBeenCalled();
  });

  it('leaves when its screen goes while it opens', () => {
    let appear = () => undefined as void;
    // Keeps the notice instead of sending it, which holds the sheet between being presented and
    // being on screen.
    slowSheet = (onAnimate) => (appear = onAnimate);
    const onDismissed = vi.fn();
    // The screen goes while the sheet is still coming, too early to dismiss it. When `appear`
    // runs, the flow finds it unwanted and dismisses it, so `onDismissed` comes once and `onClose`
    // not at all.
    render(sheet({ onDismissed })).unmount();
    act(appear);
    expect(onDismissed).toHaveBeenCalledOnce();
    expect(onClose).not.toHaveBeenCalled();
  });
});
