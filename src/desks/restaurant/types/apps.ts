import type { AppPlatform } from '../rules/deliveryApps'

/** A delivery app as the shop has set it up. */
export interface RestaurantAggregator {
  platform: AppPlatform
  /** As it is printed on the bills for it. */
  displayName: string | null
  gstin: string | null
  isActive: boolean
  /** The party that its bills go to. */
  contactName: string
}

export interface AggregatorBody {
  isActive?: boolean
  displayName?: string
  gstin?: string | null
}

/** From an app's statement. */
export interface AggregatorPayout {
  platform: AppPlatform
  /** The day on which the money reached the bank. */
  payoutDate: string
  netPaise: number
  commissionPaise?: number
  commissionGstRateBps?: number
  tdsPaise?: number
  reference?: string
  bankAccountId?: string
}

export interface PayoutSettlement {
  settlesPaise: number
  billsSettled: number
  /** What is left over for later bills. */
  advancePaise: number
}
