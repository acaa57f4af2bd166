import { randomUUID } from 'node:crypto'
import { area } from '../../frame/area'
import { only } from '../../frame/rights'
import type { Role, Shop } from '../../frame/shop'

interface MemberRow {
  userId: string
  role: Role
  name: string
  email: string | null
  phone: string | null
}

const membersOf = (shop: Shop): MemberRow[] =>
  shop.rows<MemberRow>(
    `SELECT user_id AS userId, role, name, email, phone FROM members
     JOIN users ON users.id = user_id WHERE business_id = :business ORDER BY users.created_at, name`,
  )

export const answers = area({
  answers: {
    'GET /businesses/team-members': only(['owner', 'admin'], ({ shop }) =>
      membersOf(shop).map(({ userId, role, ...user }) => ({
        // Nobody is a member of one business twice.
        id: userId,
        userId,
        role,
        isActive: true,
        user,
      })),
    ),
  },

  seed: (shop) => {
    const id = randomUUID()
    shop.db.run('INSERT INTO users (id, name, created_at) VALUES (:id, :name, :at)', {
      id,
      name: 'Nilesh Gohil',
      at: shop.db.stamp(),
    })
    shop.run('INSERT INTO members (business_id, user_id, role) VALUES (:business, :id, :role)', {
      id,
      role: 'sales',
    })
  },
})
