import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

export const roomsReports = areaReports({
  reports: {
    roomOccupancy: { title: trk('Room occupancy'), desk: { name: 'rooms' } },
    roomRevenue: { title: trk('Room revenue'), desk: { name: 'rooms' } },
    roomMovements: { title: trk('Arrivals and departures'), desk: { name: 'rooms' } },
    roomInHouse: { title: trk('Who is in'), input: 'none', desk: { name: 'rooms' } },
  },
})
