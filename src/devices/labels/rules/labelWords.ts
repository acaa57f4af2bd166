import { trk } from '#/i18n/tr'

/** What a trade's labels tell beside name and price. Label printers and sheets know English letters alone. */
export const LABEL_WORDS: Readonly<Partial<Record<string, string>>> = {
  batch: trk('Batch'),
  expiry: trk('Exp'),
  packed: trk('Packed'),
  size: trk('Size'),
  colour: trk('Colour'),
  articleNo: trk('Article'),
  partNo: trk('Part no.'),
  rack: trk('Rack'),
  modelNo: trk('Model'),
  brand: trk('Brand'),
  packSize: trk('Pack'),
  mrp: trk('MRP'),
  huid: trk('HUID'),
  netWt: trk('Net weight'),
  purity: trk('Purity'),
}
