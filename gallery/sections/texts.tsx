/*
 * Shows the kit's text variants, table, status badges, section label, dots and logo sizes.
 * Variants and tones stand in two constant arrays that are mapped to elements. A new variant
 * therefore gets its sample by itself, while a new tone also needs its word in the badge labels.
 */
import { View } from 'react-native';

import { TavoLogo } from '@/ui/brand/logo';
import { AccentDot, AppText, InfoTable, SectionLabel, StatusBadge } from '@/ui/kit';
import { useTheme } from '@/ui/theme/theme';

import { Row, Sample, Section } from './section';

/**
 * `as const` keeps the names as literal types. As plain strings they would widen, and the
 * comparison with 'number' below would no longer be checked against this list.
 */
const variants = ['title', 'heading', 'cardTitle', 'body', 'hint', 'eyebrow', 'number'] as const;
/**
 * Each tone is also the key that picks the badge's text: 'gold' gives 'Ждёт', 'muted' gives
 * 'Закрыт'.
 */
const tones = ['gold', 'success', 'accent', 'danger', 'muted'] as const;

export function Texts() {
  // Used by the 64 high logo only; the other three are given no colour.
  const { accentInk } = useTheme();
  // All variants but 'number' show the same sentence, so their styles can be compared on equal
  // text. The sums in the table are fixed strings that nothing adds up.
  return (
    <Section title="Тексты">
      {variants.map((variant) => (
        <Sample key={variant} name={`AppText ${variant}`}>
          <AppText variant={variant}>
            {variant === 'number' ? '7 500 ₽' : 'Электробайк U5 на неделю, с доставкой'}
          </AppText>
        </Sample>
      ))}
      <Sample name="InfoTable">
        <InfoTable
          rows={[
            { label: 'Аренда', value: '4 800 ₽' },
            { label: 'Скидка за неделю', value: '−500 ₽' },
            {
              label: 'Адрес выдачи',
              value: 'Новосибирск, улица Большевистская, 177, вход со двора',
            },
            { label: 'Итого', value: '7 500 ₽', strong: true },
          ]}
        />
      </Sample>
      <Sample name="StatusBadge">
        <Row>
          {tones.map((tone) => (
            <StatusBadge key={tone} tone={tone}>
              {
                {
                  gold: 'Ждёт',
                  success: 'Выдан',
                  accent: 'Новый',
                  danger: 'Просрочен',
                  muted: 'Закрыт',
                }[tone]
              }
            </StatusBadge>
          ))}
        </Row>
      </Sample>
      <Sample name="SectionLabel, AccentDot">
        <View>
          <SectionLabel>Сегодня</SectionLabel>
          <Row>
            <AccentDot />
            <AccentDot size={12} />
          </Row>
        </View>
      </Sample>
      <Sample name="TavoLogo 96, 64, 40, 22">
        <Row>
          <TavoLogo height={96} />
          <TavoLogo height={64} color={accentInk} />
        </Row>
        <Row>
          <TavoLogo height={40} />
          <TavoLogo height={22} />
        </Row>
      </Sample>
    </Section>
  );
}
