import { trk } from '../../../../i18n/tr'
import { NearExpiry } from './expiry/NearExpiry'
import { FridgeLog } from './fridge/FridgeLog'
import type { Panel } from './Panel'
import { RegisterHub } from './registers/RegisterHub'

/** The tabs of the desk, in their order. */
export const PANELS: readonly Panel[] = [
  { key: 'register', label: trk('Schedule H'), Body: RegisterHub },
  { key: 'expiry', label: trk('Expiry returns'), Body: NearExpiry },
  {
    key: 'fridge',
    label: trk('Fridge log'),
    Body: FridgeLog,
    writes: ['POST /pharmacy/fridge-log'],
  },
]
