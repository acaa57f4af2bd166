import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { useBackGuard } from '#/shell/backGuards'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { leaveAfter } from '#/ui/page/useAskedBack'
import { draftWords, type MadeBill } from './BillButton'
import { Err } from './Err'
import type { Write } from './rules/form'
import { useAnyDeed } from './useDeed'
import { useMayPress } from './useMayPress'
import { useOpenBill } from './useOpenBill'
import type { usePicks } from './usePicks'

export interface PickForBill<Item> {
  /** The button that begins it, translated: "Pick rentals for one bill". */
  label: string
  /** Not billed yet, and ready for it. */
  canPick: (item: Item) => boolean
  /** Goes on one bill with what is picked already: it is of the same customer. */
  canAdd: (item: Item, picked: readonly Item[]) => boolean
  sends: Write
  make: (ids: readonly string[], keyed: Keyed) => Promise<MadeBill>
}

interface PickBarProps<Item extends { id: string }> {
  bill: PickForBill<Item>
  picks: ReturnType<typeof usePicks<Item>>
  isOffered: boolean
  isPicking: boolean
  setPicking: (isPicking: boolean) => void
}

/** Makes one draft of several records, which are picked in the list below. */
export function PickBar<Item extends { id: string }>({
  bill: { label, sends, make },
  picks: { picked, clear },
  isOffered,
  isPicking,
  setPicking,
}: PickBarProps<Item>) {
  const openBill = useOpenBill()
  const { mayPress } = useMayPress(sends)
  const stop = () => {
    clear()
    setPicking(false)
  }
  const { busy, problem, own, run, mayDo } = useAnyDeed<MadeBill>({
    sends,
    record: 'several',
    doing: tr('make bills'),
    onSaved: ({ invoiceId }) => {
      stop()
      openBill(invoiceId)
    },
  })
  useBackGuard(isPicking, stop)
  if (!isPicking) {
    return isOffered && mayDo ? (
      <View style={{ marginBottom: 10 }}>
        <Btn kind="ghost" label={label} onPress={() => setPicking(true)} />
      </View>
    ) : null
  }
  const ids = picked.map(({ id }) => id).sort()
  // After a lost answer others may be picked: they are not on the bill that was made.
  const press = () =>
    leaveAfter(() => run((keyed) => make(ids, keyed), { step: ids.join(' ') }), own)
  return (
    <Card gap={8}>
      <Words>{trf('{0} picked for one bill', picked.length)}</Words>
      <Err text={problem} />
      <BtnRow>
        <Btn flex={1} kind="ghost" label={tr('Not now')} disabled={busy} onPress={stop} />
        <Btn
          flex={1}
          label={busy ? tr('Working…') : tr('Make draft bill')}
          disabled={busy || !mayPress || picked.length === 0}
          onPress={() => confirm(tr('Make draft bill'), draftWords(), tr('Make draft bill'), press)}
        />
      </BtnRow>
    </Card>
  )
}
