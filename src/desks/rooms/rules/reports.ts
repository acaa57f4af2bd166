/*
 * Declares the four reports on rooms and the columns they bring, as plain data for the shared
 * report code. Each report names the rooms desk as its own, and each column has a label to
 * translate and a kind.
 */
import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

/**
 * Only `roomInHouse` sets `input` to 'none'; the others leave it out. The kind must fit the value:
 * the columns ending in `Paise` are amounts in paise, the counts of nights and guests are whole
 * numbers, and `letShare` is text although its label has a percent sign.
 */
export const roomsReports = areaReports({
  reports: {
    roomOccupancy: { title: trk('Room occupancy'), desk: { name: 'rooms' } },
    roomRevenue: { title: trk('Room revenue'), desk: { name: 'rooms' } },
    roomMovements: { title: trk('Arrivals and departures'), desk: { name: 'rooms' } },
    roomInHouse: { title: trk('Who is in'), input: 'none', desk: { name: 'rooms' } },
  },
  columns: {
    room: { label: trk('Room'), kind: 'text' },
    roomType: { label: trk('Type'), kind: 'text' },
    nights: { label: trk('Nights'), kind: 'int' },
    nightsLet: { label: trk('Nights let'), kind: 'int' },
    nightsFree: { label: trk('Nights free'), kind: 'int' },
    letShare: { label: trk('Let %'), kind: 'text' },
    guests: { label: trk('Guests'), kind: 'int' },
    stayNo: { label: trk('Stay no.'), kind: 'text' },
    leavesOn: { label: trk('Leaves on'), kind: 'date' },
    roomPaise: { label: trk('Room rent'), kind: 'paise' },
    besidePaise: { label: trk('Food and others'), kind: 'paise' },
    advancePaise: { label: trk('Advance'), kind: 'paise' },
  },
})
