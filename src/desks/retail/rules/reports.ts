/*
 * Declares the retail reports by key, each with a translatable title, and hands them to
 * `areaReports` in one object.
 */
import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

/**
 * Entries with `opens` name a screen and the tab on it, three of them in the pharmacy and one in
 * garments. The others have a title alone, except the stock age report, which also sets `input` to
 * 'none'.
 */
export const retailReports = areaReports({
  reports: {
    scheduleRegister: {
      title: trk('Schedule H register'),
      opens: { name: 'pharmacy', tab: 'register' },
    },
    refills: { title: trk('Refills due'), opens: { name: 'pharmacy', tab: 'refills' } },
    expiryReturns: { title: trk('Expiry returns'), opens: { name: 'pharmacy', tab: 'expiry' } },
    doctorSales: { title: trk('Doctor-wise sales') },
    variantSales: { title: trk('Size and colour sales') },
    garSalesman: { title: trk('Salesman-wise sales and returns') },
    garStockAge: { title: trk('Stock and age by season and brand'), input: 'none' },
    garSellThrough: { title: trk('Sell-through by season and brand') },
    garArticleProfit: { title: trk('Profit by article') },
    garSupplierMargin: { title: trk('Margin by supplier') },
    garB2cLarge: { title: trk('Large bills to consumers') },
    jobWorkGarments: {
      title: trk('Job work register'),
      opens: { name: 'garments', tab: 'jobwork' },
    },
  },
})
