/*
 * Shows the data and the prices of the assigned bike in a scrolling sheet with a close button. The
 * rows are built from the profile on each render, and a section without data is left out together
 * with its label.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { StyleSheet } from 'react-native';
import { EquipmentList } from '@/features/catalog/picker/equipment-list';
import { usePrices } from '@/features/catalog/prices/prices';
import { ru } from '@/i18n';
import { SheetButton } from '@/ui/controls/buttons';
import { InfoTable, SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { bikeSpecs } from '../bike-specs';

interface SpecsSheetProps {
  me: Me;
  /**
   * A wish only: for a bike without specs the sheet stays shut even when this is true.
   */
  visible: boolean;
  onClose: () => void;
}

export function SpecsSheet({ me, visible, onClose }: SpecsSheetProps) {
  // bikeSpecs doesn't check whether the prices have arrived and returns its price rows anyway, so
  // this flag has to hold back both tables.
  const arePricesKnown = usePrices() !== null;
  // Null for a bike that the catalog lacks, hence the optional name in the label and the guard
  // around the content.
  const specs = bikeSpecs(me);
  return (
    <AppSheet
      scroll
      label={specs?.name}
      visible={visible && specs !== null}
      onClose={onClose}
      footer={<SheetButton title={ru.home.close} onPress={onClose} />}
    >
      {specs && (
        <>
          <AppText variant="heading">{specs.name}</AppText>
          <AppText variant="hint" style={styles.sub}>
            {specs.sub}
          </AppText>
          <InfoTable rows={specs.bike} />
          <EquipmentList items={specs.equipment} />
          {arePricesKnown && specs.tariffs.length > 0 && (
            <>
              <SectionLabel>{ru.home.specTariffs}</SectionLabel>
              <InfoTable rows={specs.tariffs} />
            </>
          )}
          {arePricesKnown && (
            <>
              <SectionLabel>{specs.batteryTitle}</SectionLabel>
              <InfoTable rows={specs.battery} />
            </>
          )}
        </>
      )}
    </AppSheet>
  );
}

const styles = StyleSheet.create({ sub: { marginBottom: 14 } });
