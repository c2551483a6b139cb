export { ClientsScreen as default } from '@/features/staff/screens/clients-screen';
