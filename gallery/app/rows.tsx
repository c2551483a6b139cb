/*
 * Feeds the list screen 2000 rows under a page header, to show how it copes with a long list.
 */
import { View } from 'react-native';

import { AppText, Card } from '@/ui/kit';
import { ListScreen } from '@/ui/screens/list';
import { PageHeader } from '@/ui/screens/page-header';

/**
 * Keys count from 0 and titles from 1: the last row has key '1999' and the number 2000.
 */
const rows = Array.from({ length: 2000 }, (_row, index) => ({
  key: String(index),
  type: 'bike',
  title: `Байк № ${index + 1}`,
}));

/**
 * Defined outside the screen, so the list gets the same function on every render.
 */
const renderBike = ({ title }: (typeof rows)[number]) => (
  <Card>
    <AppText>{title}</AppText>
  </Card>
);

export default function RowsScreen() {
  return (
    <ListScreen
      rows={rows}
      gap={10}
      header={
        <View style={{ marginBottom: 14 }}>
          <PageHeader
            title="2000 байков"
            hint="Видны только те, что на экране"
            onBack={() => undefined}
          />
        </View>
      }
      renderRow={renderBike}
    />
  );
}
