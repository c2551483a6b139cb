export { ProfileDocumentsScreen as default } from '@/features/account/screens/profile-documents-screen';
