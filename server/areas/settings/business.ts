import { businessOf } from '../../core/business'
import { area } from '../../frame/area'
import { Shop, type Role } from '../../frame/shop'

export const answers = area({
  answers: {
    'GET /businesses/me': ({ shop, user }) =>
      shop.db
        .rows<{ business_id: string; role: Role }>(
          'SELECT business_id, role FROM members WHERE user_id = :id',
          { id: user.id },
        )
        .map(({ business_id, role }) => ({ ...businessOf(new Shop(shop.db, business_id)), role })),
  },
})
