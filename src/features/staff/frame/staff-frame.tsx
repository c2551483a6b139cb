import { type ListRow, ListScreen, type ListScreenProps } from '@/ui/screens/list';
import { AppScreen, type AppScreenProps } from '@/ui/screens/screens';
import { StaffHeader } from './components/staff-header';

export interface StaffScreenProps extends Pick<
  AppScreenProps,
  'children' | 'maintainScrollPosition' | 'refreshControl' | 'scroll'
> {
  title: string;
}

/** The frame of every staff tab. */
export function StaffScreen({ title, ...screen }: StaffScreenProps) {
  return <AppScreen tabBar header={<StaffHeader title={title} />} {...screen} />;
}

export interface StaffListScreenProps<R extends ListRow> extends Omit<
  ListScreenProps<R>,
  'tabBar'
> {
  title: string;
}

/** The same frame around a long list; `header` stands between the title and the rows. */
export function StaffListScreen<R extends ListRow>({
  title,
  header,
  ...list
}: StaffListScreenProps<R>) {
  return (
    <ListScreen
      tabBar
      header={
        <>
          <StaffHeader title={title} />
          {header}
        </>
      }
      {...list}
    />
  );
}
