export { TabPage as default } from '../../sections/tab-page';
