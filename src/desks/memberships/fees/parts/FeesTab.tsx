import type { FC } from 'react'
import type { BillRef } from '../../rules/enrolment'

interface FeesTabProps {
  shop: string
  openBill: (bill: BillRef) => void
}

export const FeesTab: FC<FeesTabProps> = () => null
