import type { FC } from 'react'
import type { CardProps } from '../../parts/deskProps'
import type { BillRef } from '../../rules/enrolment'

interface SubscriberDeskCardProps extends CardProps {
  openBill: (bill: BillRef) => void
}

export const SubscriberDeskCard: FC<SubscriberDeskCardProps> = () => null
