import { COUNTER_STAFF } from '../../demo/signIn'
import { area } from '../../frame/area'
import { hashPin, type PinRecord } from '../../frame/hashes'

export interface PosStaff {
  name: string
  posRole: 'admin' | 'manager' | 'cashier' | 'floor'
  pin: PinRecord | null
  isActive: boolean
}

export const answers = area({
  answers: {
    'GET /pos/staff': ({ shop }) => shop.records<PosStaff>('posStaff').list(),
  },

  seed: (shop) => {
    for (const { name, posRole, pin } of COUNTER_STAFF) {
      shop.records<PosStaff>('posStaff').add({ name, posRole, pin: hashPin(pin), isActive: true })
    }
  },
})
