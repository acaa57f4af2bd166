import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

export const jewelleryReports = areaReports({
  reports: {
    jewSoldByMetal: { title: trk('Grams sold by metal') },
    jewBoughtByMetal: { title: trk('Grams bought by metal') },
    jewMakingIncome: { title: trk('Making-charge income') },
    jewOldGold: { title: trk('Old gold taken') },
    jewFineMetal: { title: trk('Fine metal balance'), input: 'none', desk: { name: 'diamonds' } },
    jewKarigarLoss: { title: trk('Loss per karigar'), desk: { name: 'diamonds' } },
    jewHuid: { title: trk('HUID register'), input: 'none' },
  },
})
