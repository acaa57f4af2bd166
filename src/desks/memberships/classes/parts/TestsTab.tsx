/*
 * Switches between two views: the form and list of tests, or the marks of one test. A single id
 * decides which is drawn, and both a newly made test and a pressed line set it. While a test is
 * open, the way back goes through a shared place object, which the sheet can reach through Here.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Lines } from '#/desks/kit/Lines'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { Here, usePlace } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { CLASS_TEST } from '../../rules/classBoxes'
import { createTest, listTests } from '../client'
import { ClassChips } from './ClassChips'
import { TestSheet } from './TestSheet'

/** The tests of all classes, and the marks of one. */
export function TestsTab() {
  // Null means no test is open.
  const [openId, setOpenId] = useState<string | null>(null)
  const place = usePlace()
  // The closing is handed to place and not done directly, and the button and the back guard share
  // this one function, so both ways out follow the same path.
  const back = () => place.leave(() => setOpenId(null))
  // Active only while a test is open. As a hook it has to stay above the return for the open test.
  useBackGuard(openId !== null, back)
  if (openId !== null) {
    return (
      <Here value={place}>
        <TestSheet key={openId} id={openId} onBack={back} />
      </Here>
    )
  }
  return (
    <>
      <ClassChips>
        {(className) => <TestForm key={className} className={className} onMade={setOpenId} />}
      </ClassChips>
      <TestList onOpen={setOpenId} />
    </>
  )
}

/**
 * The caller keys this by class, so choosing another class starts a fresh form and no half-typed
 * test moves over.
 */
function TestForm({ className, onMade }: { className: string; onMade: (id: string) => void }) {
  const form = useDeskForm({
    sends: 'POST /member-desk/tests',
    record: className,
    fields: CLASS_TEST,
    start: { testDate: todayIso(), maxMarks: 100 },
    isEntry: true,
    doing: tr('make tests'),
    // The class is not among the boxes. It is added after the spread, so it wins over any field of
    // the same name.
    send: (test, keyed) => createTest({ ...test, classBatch: className }, keyed),
    tell: () => className,
    // The new id opens the test at once, ready for marks.
    onSaved: ({ id }) => onMade(id),
  })
  return (
    <Card gap={4} label={tr('Make the test')}>
      <Boxes of={form} names={['name', 'testDate', 'maxMarks']} />
      <FormFoot form={form} label={tr('Make the test')} />
    </Card>
  )
}

/**
 * Covers the tests of all classes, so each title carries the class and the chips above do not
 * narrow it.
 */
function TestList({ onOpen }: { onOpen: (id: string) => void }) {
  const load = useLoad(() => listTests())
  return (
    <Answer load={load} rows={3}>
      {({ items }) => (
        <Lines
          items={items}
          none={tr('No test yet.')}
          lineOf={({ id, name, classBatch, testDate, entered, maxMarks }) => ({
            title: dotted([name, classBatch]),
            sub: dotted([
              fmtDay(testDate),
              trf('{0} marks entered · out of {1}', entered, maxMarks),
            ]),
            onPress: () => onOpen(id),
          })}
        />
      )}
    </Answer>
  )
}
