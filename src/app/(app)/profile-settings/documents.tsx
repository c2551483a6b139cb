export { ProfileDocumentsScreen as default } from '@/features/account/settings/profile-documents-screen';
