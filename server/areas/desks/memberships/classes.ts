/*
 * Answers the requests of gyms and coaching classes about attendance, the timetable, class tests,
 * trainers with their commission and members who have lapsed. The handlers check what was sent,
 * fill in what was left out and leave the work to the core functions. Daily work goes by the
 * billing rights, while the rate of a trainer and the commission sheet need the finance ones.
 * `deeds` puts the changes into words, and `tables` hands on the indexes that attendance brings
 * along.
 */
import { z } from 'zod'
import { ENROLMENT_SECTIONS } from '#/desks/memberships/rules/enrolment'
import {
  ATTENDANCE_INDEXES,
  attendanceOf,
  historyOf,
  markCard,
  markMember,
  undoMark,
} from '#server/core/memberships/attendance'
import {
  addTest,
  giveMarks,
  marksInput,
  testInput,
  testList,
  testSheet,
} from '#server/core/memberships/classTests'
import { todayIn } from '#server/core/memberships/enrolments'
import { lapsedMembers } from '#server/core/memberships/lapsed'
import { addPeriod, periodInput, periods, periodsOf } from '#server/core/memberships/timetable'
import {
  saveTrainer,
  trainerInput,
  trainers,
  trainerSheet,
} from '#server/core/memberships/trainers'
import { area } from '#server/frame/area'
import { day, readInput, text, wholeNumber } from '#server/frame/input'
import { evenLater, may } from '#server/frame/rights'

/**
 * Limits the `section` of a query to the known ones. A missing one has become `gym` before it gets
 * here.
 */
const section = z.enum(ENROLMENT_SECTIONS)

/**
 * Attendance without a day or section is today's in the gym. Commission without dates covers the
 * month so far: on `2027-06-15`, `slice(0, 7)` keeps `2027-06`, and `-01` makes the first of June
 * of it.
 */
export const answers = area({
  answers: {
    'GET /member-desk/attendance': may('billing.read', ({ shop, query }) =>
      attendanceOf(shop, {
        day: readInput(day, query.day ?? todayIn(shop)),
        section: readInput(section, query.section ?? 'gym'),
        classBatch: query.classBatch,
      }),
    ),

    'POST /member-desk/attendance/scan': evenLater('billing.write', ({ shop, body }) => {
      // A request that does not say how the code was read counts as `CARD`.
      const { code, via } = body(z.object({ code: text(100), via: text(20).default('CARD') }))
      return markCard(shop, code, via)
    }),

    'GET /enrolments/{id}/attendance': may('billing.read', ({ shop, params }) =>
      historyOf(shop, params.id),
    ),

    'POST /enrolments/{id}/attendance': evenLater('billing.write', ({ shop, params, body }) =>
      markMember(shop, params.id, body(z.object({ day: day.optional() })).day),
    ),

    'POST /enrolments/{id}/attendance/{markId}/undo': may('billing.write', ({ shop, params }) => {
      // Both ids of the path go in: the enrolment and the mark that is to be undone on it.
      undoMark(shop, params.id, params.markId)
      return { id: params.id }
    }),

    'GET /member-desk/timetable': may('billing.read', ({ shop, query }) => ({
      items: periodsOf(shop, query.className),
    })),

    'POST /member-desk/timetable': may('billing.write', ({ shop, body }) =>
      addPeriod(shop, body(periodInput)),
    ),

    'DELETE /member-desk/timetable/{id}': may('billing.write', ({ shop, params }) => {
      // Looked up first and removed second. What is found goes unused, and after the removal there
      // would be nothing left to find.
      periods(shop).get(params.id)
      periods(shop).remove(params.id)
      return { id: params.id }
    }),

    'GET /member-desk/tests': may('billing.read', ({ shop, query }) => ({
      items: testList(shop, query.classBatch),
    })),

    'POST /member-desk/tests': may('billing.write', ({ shop, body }) => ({
      id: addTest(shop, body(testInput)).id,
    })),

    'GET /member-desk/tests/{id}': may('billing.read', ({ shop, params }) =>
      testSheet(shop, params.id),
    ),

    'PUT /member-desk/tests/{id}/marks': may('billing.write', ({ shop, params, body }) =>
      giveMarks(shop, params.id, body(marksInput)),
    ),

    'GET /member-desk/trainers': may('billing.read', ({ shop }) => ({
      items: trainers(shop).list(),
    })),

    'PUT /member-desk/trainers': may('finance.write', ({ shop, body }) =>
      saveTrainer(shop, body(trainerInput)),
    ),

    'GET /member-desk/commission': may('finance.read', ({ shop, query }) =>
      trainerSheet(shop, {
        from: readInput(day, query.from ?? `${todayIn(shop).slice(0, 7)}-01`),
        to: readInput(day, query.to ?? todayIn(shop)),
      }),
    ),

    'GET /member-desk/lapsed': may('billing.read', ({ shop, query }) => ({
      items: lapsedMembers(shop, wholeNumber(query.minDays, 8, 3660)),
    })),
  },

  deeds: {
    'marked somebody present': [
      'POST /member-desk/attendance/scan',
      'POST /enrolments/{id}/attendance',
    ],
    'took a mark of attendance back': ['POST /enrolments/{id}/attendance/{markId}/undo'],
    'changed the timetable': ['POST /member-desk/timetable', 'DELETE /member-desk/timetable/{id}'],
    'made a class test': ['POST /member-desk/tests'],
    'entered the marks of a test': ['PUT /member-desk/tests/{id}/marks'],
    'changed the commission of a trainer': ['PUT /member-desk/trainers'],
  },

  tables: ATTENDANCE_INDEXES,
})
