/*
 * Shows the start of the sign-in: an emblem, a title with a hint, and two buttons that open the
 * phone number screen with different intents. The emblem begins as a flat logo and becomes the 3D
 * one once the entrance has been shown, the look is no longer loading and the content allows it.
 * Independently of this, a timer started on focus may bring up the location question, whose sheet
 * is loaded on demand.
 */
import { router, useFocusEffect } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { type ComponentType, lazy, Suspense, useCallback, useState } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLoad } from '@/core/use-load';
import { emblemLogoHeight } from '@/features/content/bike-3d/emblem-framing';
import { TavoEmblem3D } from '@/features/content/bike-3d/tavo-emblem-3d';
import { content, useContent } from '@/features/content/publications/content';
import { ru } from '@/i18n/first';
import { TavoLogo } from '@/ui/brand/logo';
import { OutlineButton, PrimaryButton } from '@/ui/controls/buttons';
import { Entrance } from '@/ui/motion/entrance';
import type { ConfirmSheetProps } from '@/ui/sheets/confirm-sheet';
import { inkAlpha, themedStyles, useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import {
  AUTH_SIDE,
  HINT_GAP,
  HINT_SIZE,
  TITLE_SCALE_CAP,
  WELCOME_BOTTOM,
  WELCOME_EMBLEM_GAP,
  WELCOME_TOP,
  welcomeLayout,
} from './fit-title';
import { GEO_ASK_DELAY_MS } from './geo-ask';
import { geoAskPending, requestGeoPermission } from './geo-permission';

const { welcomeTitle, welcomeHint, welcomeLogin, welcomeRegister } = ru.auth;

/**
 * Both buttons lead to one screen; there the intent picks the title and does not change how the
 * sign-in is requested.
 */
const askPhone = (intent: 'login' | 'register') =>
  router.push({ pathname: '/phone', params: { intent } });

export function WelcomeScreen() {
  const styles = useStyles();
  const { statusBar } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  const { width, fontScale } = useWindowDimensions();
  const { height } = useSafeAreaFrame();
  const { title, contentWidth, emblemHeight } = welcomeLayout(
    { width, height, fontScale, insetTop: top, insetBottom: bottom },
    welcomeTitle,
    welcomeHint,
  );
  // Only 'loading' holds the 3D emblem back. With any other status `show3d` decides from the
  // content at hand, so the emblem does not depend on a successful load.
  const { status: lookStatus } = useLoad(content.loadLook, '');
  const show3d = useContent(({ look }) => look.show3d);
  // Goes from false to true and not back while the screen is mounted, so returning from the phone
  // number does not repeat the swap.
  const [hasFadedIn, setHasFadedIn] = useState(false);
  // The 3D code is heavy: it waits until the screen stands and the park has had its say.
  const isSolid = show3d && hasFadedIn && lookStatus !== 'loading';

  return (
    <View style={styles.screen}>
      <StatusBar style={statusBar} />
      <ScrollView
        bounces={false}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[
          layout.content,
          { paddingTop: top + WELCOME_TOP, paddingBottom: bottom + WELCOME_BOTTOM },
        ]}
      >
        <View style={layout.gap} />
        <View style={[layout.emblem, { height: emblemHeight }]}>
          {isSolid ? (
            <TavoEmblem3D width={contentWidth} height={emblemHeight} />
          ) : (
            <TavoLogo height={emblemLogoHeight(contentWidth, emblemHeight)} />
          )}
        </View>
        <View style={layout.gap} />
        <Entrance duration={300} rise={0} onShown={() => setHasFadedIn(true)}>
          <Text
            accessibilityRole="header"
            maxFontSizeMultiplier={TITLE_SCALE_CAP}
            style={[styles.title, title]}
          >
            {welcomeTitle}
          </Text>
          <Text style={styles.hint}>{welcomeHint}</Text>
          <PrimaryButton
            large
            title={welcomeLogin}
            onPress={() => askPhone('login')}
            style={layout.login}
          />
          <OutlineButton
            title={welcomeRegister}
            onPress={() => askPhone('register')}
            style={layout.register}
          />
        </Entrance>
      </ScrollView>
      <GeoQuestion />
    </View>
  );
}

/** Most starts ask nothing, and the code behind sheets is heavy: it comes with the question. */
const LocationSheet = lazy<ComponentType<ConfirmSheetProps>>(() =>
  import('@/ui/sheets/confirm-sheet').then(
    ({ ConfirmSheet }) => ({ default: ConfirmSheet }),
    () => ({ default: () => null }),
  ),
);

/** Comes up once for each installation, shortly after the screen is seen. */
function GeoQuestion() {
  // Null means not asked yet: the lazy sheet is not rendered, so its code is not fetched. After
  // the question the value is true or false, and the sheet stays mounted with `visible` false
  // instead of being removed at once.
  const [visible, setVisible] = useState<boolean | null>(null);
  const hide = () => setVisible(false);

  useFocusEffect(
    useCallback(() => {
      // Leaving within the 700 ms clears the timer before geoAskPending runs, so the single
      // question is not used up and the next focus starts the wait again.
      const timer = setTimeout(async () => {
        if (await geoAskPending()) setVisible(true);
      }, GEO_ASK_DELAY_MS);
      return () => clearTimeout(timer);
    }, []),
  );

  if (visible === null) return null;
  return (
    <Suspense>
      <LocationSheet
        visible={visible}
        unasked
        title={ru.auth.geoAskTitle}
        text={ru.auth.geoAskText}
        confirmTitle={ru.auth.geoAskAllow}
        cancelTitle={ru.auth.geoAskLater}
        onConfirm={() => {
          // Hidden first and without waiting for the system's answer, which is not reported back
          // here.
          hide();
          requestGeoPermission();
        }}
        onCancel={hide}
      />
    </Suspense>
  );
}

/**
 * Holds what does not depend on the theme, so it is built once. The two `gap` views share the free
 * height equally, which centres the emblem in the space above the title; when the content is
 * taller than the screen they shrink to nothing and the view scrolls.
 */
const layout = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: AUTH_SIDE },
  gap: { flex: 1 },
  emblem: {
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: WELCOME_EMBLEM_GAP,
  },
  login: { marginTop: 22 },
  register: { marginTop: 10 },
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: palette.bg },
    title: { ...fonts.semibold, color: palette.text },
    hint: {
      ...fonts.regular,
      ...HINT_SIZE,
      color: inkAlpha(palette, 0.55),
      marginTop: HINT_GAP,
    },
  }),
);
