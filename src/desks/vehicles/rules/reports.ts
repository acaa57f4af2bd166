/*
 * Lists the reports of this area with their titles and hands the table to areaReports. Most
 * entries hold a title alone or mark themselves as a register.
 */
import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

/**
 * staffSheetAuto names a screen and a tab to open. The name matches the garage key in routes.tsx,
 * so rename both together; VehiclesInputs types the tab as plain text and would not catch a
 * misspelt one.
 */
export const vehiclesReports = areaReports({
  reports: {
    vehicleSales: { title: trk('Vehicle-wise sales') },
    vehicleStock: { title: trk('Vehicle stock by colour') },
    dealerStock: { title: trk('Dealer stock (chassis list)'), input: 'none' },
    vehicleBookings: { title: trk('Booking list') },
    financePending: { title: trk('Finance pending') },
    insuranceRtoDue: { title: trk('Insurance and RTO due') },
    chassisMargin: { title: trk('Margin per chassis') },
    hypothecationRegister: { title: trk('Hypothecation register') },
    usedVehicles: { title: trk('Used vehicles register'), isRegister: true },
    bookingBoard: { title: trk('Booking board'), isRegister: true },
    vehicleEnquiries: { title: trk('Enquiries and test drives'), isRegister: true },
    brandSchemes: { title: trk('Brand schemes and cashback'), isRegister: true },
    oldItems: { title: trk('Old items register'), isRegister: true },
    staffSheetAuto: {
      title: trk('Mechanic commission'),
      opens: { name: 'garage', tab: 'staff' },
    },
    masonCommission: { title: trk('Mason commission'), isRegister: true },
  },
})
