import { StyleSheet } from 'react-native';
import { EquipmentList } from '@/features/catalog/picker/equipment-list';
import { ru } from '@/i18n';
import { SheetButton } from '@/ui/controls/buttons';
import { InfoTable, SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import type { BikeSpecs } from '../bike-specs';

interface SpecsSheetProps {
  specs: BikeSpecs | null;
  visible: boolean;
  onClose: () => void;
}

export function SpecsSheet({ specs, visible, onClose }: SpecsSheetProps) {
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
          {specs.tariffs.length > 0 && (
            <>
              <SectionLabel>{ru.home.specTariffs}</SectionLabel>
              <InfoTable rows={specs.tariffs} />
            </>
          )}
          <SectionLabel>{specs.batteryTitle}</SectionLabel>
          <InfoTable rows={specs.battery} />
        </>
      )}
    </AppSheet>
  );
}

const styles = StyleSheet.create({ sub: { marginBottom: 14 } });
