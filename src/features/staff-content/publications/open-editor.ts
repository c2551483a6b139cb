import { openScreen } from '@/ui/navigation/open-screen';

/** An item, a built-in story or new news of a move; with none of them, a new item. */
export function openContentEditor(
  params?: { id: string } | { story: string } | { template: 'relocation' },
) {
  openScreen({ pathname: '/staff-content-edit', params });
}
