export { UnknownAddress as default } from '@/shell/links/unknown-address';
