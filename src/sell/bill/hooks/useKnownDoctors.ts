import { useEffect, useState } from 'react'
import { getDoctors } from '../../../desks/retail/client'
import { type Doctor, mergeDoctors } from '../../counter/rules/doctors'

/** The doctors of the shop's list and of its earlier bills. */
export function useKnownDoctors(): readonly Doctor[] {
  const [doctors, setDoctors] = useState<readonly Doctor[]>([])
  useEffect(() => {
    let isShown = true
    const read = async () => {
      // Without a connection the phone's kept answer comes, or none.
      const { items } = await getDoctors().catch(() => ({ items: [] }))
      if (isShown) setDoctors(mergeDoctors([], items))
    }
    void read()
    return () => {
      isShown = false
    }
  }, [])
  return doctors
}
