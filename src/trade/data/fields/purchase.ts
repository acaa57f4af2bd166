/*
 * Describes what a purchase keeps on its header and on each line, in two tables that `fields.ts`
 * files under `purchaseHeader` and `purchaseLine`.
 */
import type { FieldBody } from './fieldBody'
import { jewelFields, RUPEE_RULE } from './shared'

/**
 * A purchase line takes just these three ornament fields. Their rules are those of the item, so a
 * net weight like 10.250 fits both.
 */
const { metal, purity, netWt } = jewelFields()

export const PURCHASE_HEADER_FIELDS = {
  lrNumber: { type: 'upper', label: ['LR no.', 'LR नं.', 'LR નં.'], max: 30 },
  transporterName: { type: 'text', label: ['Transporter', 'ट्रांसपोर्टर', 'ટ્રાન્સપોર્ટર'], max: 60 },
  agentName: { type: 'text', label: ['Agent', 'एजेंट', 'એજન્ટ'], max: 60 },
} as const satisfies Record<string, FieldBody>

export const PURCHASE_LINE_FIELDS = {
  shadeNo: { type: 'upper', label: ['Shade / lot no.', 'शेड / लॉट नं.', 'શેડ / લૉટ નં.'], max: 30 },
  metal,
  purity,
  netWt,
  ratePerGram: {
    type: 'text',
    label: ['Rate a gram (₹)', 'एक ग्राम का भाव (₹)', 'એક ગ્રામનો ભાવ (₹)'],
    ...RUPEE_RULE,
  },
  makingRs: {
    type: 'text',
    label: ['Making charge (₹)', 'मेकिंग चार्ज (₹)', 'ઘડામણ (₹)'],
    ...RUPEE_RULE,
  },
} as const satisfies Record<string, FieldBody>
