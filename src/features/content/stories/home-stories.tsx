/*
 * Feeds the row with the stories and the seen ids, and opens the tapped one by its position, sent
 * as text because route parameters are strings.
 */
import { openScreen } from '@/ui/navigation/open-screen';
import { useContent } from '../publications/content';
import { StoriesRow } from './stories-row';
import { useStories } from './use-stories';

const openStory = (position: number) =>
  openScreen({ pathname: '/story', params: { index: String(position) } });

/** The rider's row of stories; each opens the player. */
export function HomeStories() {
  const seen = useContent((state) => state.seen);
  return <StoriesRow stories={useStories()} seen={seen} onOpen={openStory} />;
}
