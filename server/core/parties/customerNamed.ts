import type { Shop } from '../../frame/shop'
import { calledSo, lastDigits } from './calledSo'
import { type Contact, contacts } from './parties'

interface Named {
  name: string
  phone: string | null
  address?: string | null
}

/** Whether a desk that wrote down this name and phone means them. */
export const isNamed = (
  one: Pick<Contact, 'displayName' | 'aliases' | 'phone'>,
  { name, phone }: Named,
): boolean => lastDigits(one.phone) === lastDigits(phone) && calledSo([one], name).length > 0

/** A customer of whom a desk wrote down the name alone, and who is added if need be: money that came is somebody's. */
export function customerNamed(shop: Shop, { name, phone, address }: Named): string {
  const those = contacts(shop)
    .list({ where: { isActive: true } })
    .filter((one) => one.type !== 'VENDOR' && lastDigits(one.phone) === lastDigits(phone))
  const [known] = calledSo(those, name)
  if (known) return known.id
  return contacts(shop).add({
    type: 'CUSTOMER',
    displayName: name,
    phone,
    isActive: true,
    ...(address !== undefined && { billingAddress: { line1: address } }),
  }).id
}
