/*
 * Declares the jewellery reports and the columns they bring, and hands both to areaReports.
 * Reports have a title, and columns a label and a kind. The object is built once, when the module
 * loads.
 */
import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

/**
 * The keys tie these words to reports and columns, so a renamed key loses its title or label.
 * Weights are of kind "qty", while the lost share is "text" like the karigar.
 */
export const jewelleryReports = areaReports({
  reports: {
    jewSoldByMetal: { title: trk('Grams sold by metal') },
    jewBoughtByMetal: { title: trk('Grams bought by metal') },
    jewMakingIncome: { title: trk('Making-charge income') },
    jewOldGold: { title: trk('Old gold taken') },
    jewFineMetal: { title: trk('Fine metal balance'), input: 'none' },
    jewKarigarLoss: { title: trk('Loss per karigar') },
    jewHuid: { title: trk('HUID register'), input: 'none' },
  },
  columns: {
    fineStock: { label: trk('In stock (fine g)'), kind: 'qty' },
    fineOld: { label: trk('Old gold (fine g)'), kind: 'qty' },
    fineAll: { label: trk('Fine g'), kind: 'qty' },
    fineWith: { label: trk('Of it with karigars (fine g)'), kind: 'qty' },
    karigar: { label: trk('Karigar'), kind: 'text' },
    fineGiven: { label: trk('Given (fine g)'), kind: 'qty' },
    fineLost: { label: trk('Lost (fine g)'), kind: 'qty' },
    lostShare: { label: trk('Lost %'), kind: 'text' },
    fineOver: { label: trk('Over the allowance'), kind: 'qty' },
  },
})
