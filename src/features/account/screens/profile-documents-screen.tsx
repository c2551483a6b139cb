export { Placeholder as ProfileDocumentsScreen } from '@/ui/placeholder';
