import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { idIn, sends } from '#/net/keep/paths'
import { useConnection } from '#/store/useConnection'
import { EmptyState, type EmptyStateProps } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Here } from '#/ui/page/leaving'
import { AnewForm, goneWords } from './anew'
import { Answer } from './Answer'
import { useDesk } from './Desk'
import { OpenForms } from './Entry'
import { useNewInHead } from './HeadNew'
import { PickBar, type PickForBill } from './PickBar'
import { CloseForm } from './useDeed'
import { useOpenForm } from './useOpenForm'
import { usePicks } from './usePicks'
import { useWhole } from './useWhole'

/** What the server answers: the rows, and whatever else it says of them. */
export interface List {
  readonly items: readonly { id: string }[]
  readonly pagination?: { total: number; totalPages: number } | undefined
}

type ItemOf<Answered extends List> = Answered['items'][number]

export interface RegisterProps<Answered extends List> {
  /** Hands on the page, where the server gives the list in pages: it is read to its end. */
  read: (page: number) => Promise<Answered>
  /** All that the list depends on. */
  question?: readonly unknown[]
  /** What its forms send, as far as that may wait for a connection: what is refused opens its form again. */
  writes?: readonly string[]
  /** Says that it needs the internet, where the desk has a sentence of its own. */
  offline?: string
  /** Above the list: what the law says, and what can be chosen. */
  top?: ReactNode
  add?: { label: string; form: ReactNode }
  empty: Pick<EmptyStateProps, 'title' | 'body' | 'of'>
  renderSummary?: (answer: Answered) => ReactNode
  /** For records of one customer that go on one bill. */
  bill?: PickForBill<ItemOf<Answered>>
  /** Draws an `Entry`. */
  renderEntry: (item: ItemOf<Answered>, answer: Answered) => ReactNode
}

const NEW = 'new'

/** A list that the server keeps, with a form for a new record and one under each of the others. */
export function Register<Answered extends List>({
  read,
  question = [],
  writes = [],
  offline,
  top,
  add,
  empty,
  renderSummary,
  bill,
  renderEntry,
}: RegisterProps<Answered>) {
  const { online } = useConnection()
  const { again } = useDesk()
  const load = useWhole(read, question)
  const refused = again && writes.some((route) => sends(route, again.write)) ? again : undefined
  const [gone, setGone] = useState(refused?.write.isGone && add ? refused : undefined)
  const { place, openId, toggle, open, close } = useOpenForm(
    gone ? NEW : refused ? idOf(refused.write.path) : null,
  )
  const saved = () => {
    setGone(undefined)
    close()
  }
  const enter = (typed: Again) => {
    setGone(typed)
    open(NEW)
  }
  const [isPicking, setPicking] = useState(false)
  const picks = usePicks<ItemOf<Answered>>(
    load.data?.items,
    JSON.stringify(question),
    bill?.canPick ?? never,
  )
  const { first, more } = useFirst<ItemOf<Answered>>(load.data?.items ?? [])
  const isAdding = openId === NEW
  const isInHead = useNewInHead(add !== undefined, isAdding, () => toggle(NEW))

  return (
    <>
      {!online && offline && load.data && <Note>{offline}</Note>}
      {top}
      <Here value={place}>
        <CloseForm value={saved}>
          <OpenForms
            value={{
              openId,
              toggle,
              picks: isPicking && bill ? { ...picks, canAdd: bill.canAdd } : null,
            }}
          >
            {add && !isInHead && (
              <BtnRow>
                <Btn
                  flex={1}
                  kind={isAdding ? 'ghost' : 'primary'}
                  label={isAdding ? tr('Close') : add.label}
                  onPress={() => toggle(NEW)}
                />
              </BtnRow>
            )}
            <View style={{ height: 12 }} />
            {add && isAdding && (
              <Card label={add.label}>
                <AnewForm value={{ again: gone, enter: null }}>
                  {gone && <Note whole>{goneWords()}</Note>}
                  {add.form}
                </AnewForm>
              </Card>
            )}
            {bill && (
              <PickBar
                bill={bill}
                picks={picks}
                isOffered={load.data?.items.some(bill.canPick) ?? false}
                isPicking={isPicking}
                setPicking={setPicking}
              />
            )}
            <AnewForm value={{ again: undefined, enter: add ? enter : null }}>
              <Answer load={load} offline={offline}>
                {(answer) => (
                  <>
                    {answer.items.length === 0 && (
                      <EmptyState
                        {...empty}
                        {...(add &&
                          isInHead &&
                          !isAdding && { actionLabel: add.label, onAction: () => toggle(NEW) })}
                      />
                    )}
                    {answer.items.length > 0 && renderSummary?.(answer)}
                    {first.map((item) => renderEntry(item, answer))}
                    {more}
                  </>
                )}
              </Answer>
            </AnewForm>
          </OpenForms>
        </CloseForm>
      </Here>
    </>
  )
}

const never = () => false

/** A write to the list itself makes a new record. */
const idOf = (path: string): string => idIn(path) ?? NEW
