export { CatalogScreen as default } from '@/features/catalog/screens/catalog-screen';
