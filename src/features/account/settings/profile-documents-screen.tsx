export { Placeholder as ProfileDocumentsScreen } from '@/ui/screens/placeholder';
