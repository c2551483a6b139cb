/** `priceLine` is a template: the caller puts the encoded line id in place of `:line`. */
export const FINANCE_PATHS = {
  catalogPrices: '/catalog/prices',
  prices: '/admin/prices',
  priceLine: '/admin/prices/lines/:line',
  netProfit: '/admin/finance/net-profit',
  finance: '/admin/finance',
  refresh: '/admin/finance/refresh',
  settings: '/admin/finance/settings',
} as const;
