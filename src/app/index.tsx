export { Index as default } from '@/shell/launch/launch-redirect';
