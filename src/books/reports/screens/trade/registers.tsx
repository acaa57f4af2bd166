/*
 * Links report keys to the components that draw them. A key that is absent here gets the general
 * table from the server instead, so adding one switches that report over.
 */
import type { ComponentType } from 'react'
import { BrandSchemes } from '#/desks/vehicles/brandSchemes/parts/BrandSchemes'
import { Commission } from '#/desks/vehicles/commission/parts/Commission'
import { BookingBoard } from '#/desks/vehicles/deals/parts/BookingBoard'
import { OldItemsRegister } from '#/desks/vehicles/oldItems/parts/OldItemsRegister'
import { UsedVehicleRegister } from '#/desks/vehicles/usedVehicles/parts/UsedVehicleRegister'
import type { TradeReportKey } from '#/books/reports/rules/tradeReports'

/** The trade reports that are kept by hand, each with what draws it. */
export const REGISTERS: Partial<Record<TradeReportKey, ComponentType>> = {
  usedVehicles: UsedVehicleRegister,
  // Made once at module level: a component created during a render would lose its state each time.
  bookingBoard: () => <BookingBoard enquiries={false} />,
  vehicleEnquiries: () => <BookingBoard enquiries />,
  brandSchemes: BrandSchemes,
  oldItems: OldItemsRegister,
  masonCommission: Commission,
}
