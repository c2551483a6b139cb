export { redirectSystemPath } from '@/shell/links/outside-link';
