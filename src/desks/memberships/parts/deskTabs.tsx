/*
 * Puts together the tabs of the membership desk for one shop. deskTabs turns the shop's sections
 * into three flags, writes all tabs down in display order with false in place of those that do not
 * apply, and filters these out at the end. Each tab carries its key, its translated label and its
 * content, and the content gets just the callbacks and facts it needs.
 */
import type { ReactNode } from 'react'
import { tr, trc } from '#/i18n/tr'
import { CollectorTab } from '../cable/parts/CollectorTab'
import { ComplaintsTab } from '../cable/parts/ComplaintsTab'
import { DevicesTab } from '../cable/parts/DevicesTab'
import { UpstreamTab } from '../cable/parts/UpstreamTab'
import { AttendanceTab } from '../classes/parts/AttendanceTab'
import { LapsedTab } from '../classes/parts/LapsedTab'
import { TestsTab } from '../classes/parts/TestsTab'
import { TimetableTab } from '../classes/parts/TimetableTab'
import { TrainersTab } from '../classes/parts/TrainersTab'
import { CollectionTab } from '../fees/parts/CollectionTab'
import { DueTab } from '../fees/parts/DueTab'
import { FeesTab } from '../fees/parts/FeesTab'
import { InstalmentsTab } from '../fees/parts/InstalmentsTab'
import { EnrolList } from '../members/parts/EnrolList'
import { PlansTab } from '../members/parts/PlansTab'
import type { DeskProps } from './deskProps'

export type DeskTab =
  | 'list'
  | 'plans'
  | 'due'
  | 'fees'
  | 'collection'
  | 'attendance'
  | 'timetable'
  | 'tests'
  | 'instalments'
  | 'devices'
  | 'collector'
  | 'complaints'
  | 'upstream'
  | 'trainers'
  | 'lapsed'

interface Tab {
  readonly key: DeskTab
  readonly label: string
  /**
   * An element made ahead for each tab that applies. Making it does not yet render the component;
   * that happens when it is placed on a page.
   */
  readonly body: ReactNode
}

interface Ways extends DeskProps {
  /** Sees what the shop owes its provider. */
  isOwner: boolean
  /**
   * Handed to several tabs under different names, such as onOpenStudent and onOpenSubscriber, and
   * called with the id of an enrolment in each case.
   */
  onOpen: (enrolmentId: string) => void
  onNew: () => void
}

/** The tabs of a shop, in their order: only what its kind of members needs. */
export function deskTabs({ isOwner, onOpen, onNew, ...desk }: Ways): readonly Tab[] {
  const { words, sections, shop, openBill } = desk
  // Three flags in the order of the names. A shop may have several sections: gym and coaching
  // together get the tabs of both, with attendance listed once.
  const [gym, coaching, subscription] = (['gym', 'coaching', 'subscription'] as const).map((one) =>
    sections.includes(one),
  )
  // The order here is the order of the tabs. The first four have no condition. A shop with gym
  // alone gets seven: these four, then attendance, trainers and lapsed members.
  const tabs: readonly (Tab | false | undefined)[] = [
    {
      key: 'list',
      label: tr(words.list),
      body: <EnrolList {...desk} onOpen={onOpen} onNew={onNew} />,
    },
    {
      key: 'plans',
      label: tr(words.plans),
      body: <PlansTab words={words} sections={sections} />,
    },
    {
      key: 'due',
      label: tr('Renewals due'),
      body: <DueTab shop={shop} onOpen={onOpen} />,
    },
    {
      key: 'fees',
      label: tr('Fees due'),
      body: <FeesTab shop={shop} openBill={openBill} />,
    },
    subscription && {
      key: 'collection',
      label: tr('Collection by area'),
      body: <CollectionTab shop={shop} onOpen={onOpen} />,
    },
    (gym || coaching) && {
      key: 'attendance',
      label: tr('Attendance'),
      body: <AttendanceTab shop={shop} sections={sections} />,
    },
    coaching && { key: 'timetable', label: tr('Timetable'), body: <TimetableTab /> },
    coaching && { key: 'tests', label: trc('class', 'Tests'), body: <TestsTab /> },
    coaching && {
      key: 'instalments',
      label: tr('Instalments'),
      body: <InstalmentsTab shop={shop} onOpenStudent={onOpen} />,
    },
    subscription && { key: 'devices', label: tr('Boxes and routers'), body: <DevicesTab /> },
    subscription && { key: 'collector', label: tr('Collector'), body: <CollectorTab /> },
    subscription && {
      key: 'complaints',
      label: tr('Complaints'),
      body: <ComplaintsTab onOpenSubscriber={onOpen} />,
    },
    subscription &&
      isOwner && {
        key: 'upstream',
        label: tr('What you owe the provider'),
        body: <UpstreamTab />,
      },
    gym && { key: 'trainers', label: tr('Trainers'), body: <TrainersTab /> },
    gym && { key: 'lapsed', label: tr('Lapsed members'), body: <LapsedTab shop={shop} /> },
  ]
  // A condition that fails leaves false in the list, which has to go before anybody reads a key or
  // label.
  return tabs.filter((tab) => tab !== undefined && tab !== false)
}
