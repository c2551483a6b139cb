/*
 * The common frame of the support pages: a titled header whose back button runs supportBack, and
 * the page's content set a little below it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PageHeader } from '@/ui/screens/page-header';
import { AppScreen } from '@/ui/screens/screens';
import { supportBack } from '../support-back';

export function SupportPage({ title, children }: { title: string; children: ReactNode }) {
  return (
    <AppScreen header={<PageHeader title={title} onBack={supportBack} />}>
      <View style={styles.content}>{children}</View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({ content: { marginTop: 14 } });
