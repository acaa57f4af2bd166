import { useEffect, useState } from 'react'
import { type CustomerPoints, getCustomerPoints } from '../../../desks/retail/client'

/** The customer's points; undefined while they are read, null where nobody can tell. */
export function usePoints(
  contactId: string | null,
  online: boolean,
): CustomerPoints | null | undefined {
  const [points, setPoints] = useState<CustomerPoints | null>()
  useEffect(() => {
    let isShown = true
    setPoints(undefined)
    const read = async () => {
      const found =
        contactId && online ? await getCustomerPoints(contactId).catch(() => null) : null
      if (isShown) setPoints(found)
    }
    void read()
    return () => {
      isShown = false
    }
  }, [contactId, online])
  return points
}
