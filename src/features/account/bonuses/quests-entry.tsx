/*
 * Draws the card that leads to the quests screen, with a star as its icon and a note on how many
 * quests there are; with none, the note is the empty title.
 */
import { Path, Svg } from 'react-native-svg';
import { LinkCard } from '@/features/account/settings/link-card';
import { ru } from '@/i18n';
import { IconButton } from '@/ui/controls/icon-button';
import { openScreen } from '@/ui/navigation/open-screen';
import { useTheme } from '@/ui/theme/theme';
import { QUESTS, questsNote } from './quests';

export function QuestsEntry() {
  // `gold` has to be a six-digit hex colour, because the icon's background appends an alpha to it:
  // 24 in hex is 36 of 255, about 14 per cent.
  const { gold } = useTheme();
  return (
    <LinkCard
      title={ru.quests.title}
      hint={questsNote(QUESTS.length)}
      onPress={() => openScreen('/quests')}
      icon={
        <IconButton size={44} style={{ backgroundColor: `${gold}24` }}>
          <Svg width={22} height={22} viewBox="0 0 24 24" fill="none">
            <Path
              d="m12 3 2.8 5.8 6.2.9-4.5 4.4 1.1 6.3-5.6-3-5.6 3 1.1-6.3L3 9.7l6.2-.9z"
              stroke={gold}
              strokeWidth={1.8}
              strokeLinejoin="round"
            />
          </Svg>
        </IconButton>
      }
    />
  );
}
