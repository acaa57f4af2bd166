/*
 * Cancels, reduces or moves a dish, each way ending in step, which closes the sheet only when run
 * answers truthy. VoidDishSheet keeps the draft, keyed by the dish, and Ways draws the form and
 * does the work. Cancelling has a fixed order: permission at the till, then the PIN where one is
 * needed, then voidDish, and last the slip, which lists what voidDish gave back.
 */
import { useState } from 'react'
import { qtyToMillis } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { mayAtTheTill, useAtTheTill } from '#/sell/till/staff/atTheTill'
import { readLock } from '#/shell/lock/lockStore'
import { waitLeft } from '#/shell/lock/rules/lockout'
import { countdown } from '#/shell/lock/rules/waitTexts'
import { useAppLock } from '#/shell/lock/useAppLock'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { dotted } from '#/ui/dotted'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { DraftSheet, type SheetForm } from '#/ui/page/DraftSheet'
import { moveDish, reduceDish, voidDish } from '../orders/dishes'
import { qtyMillis } from '../rules/quantities'
import { escposKot } from '../slips/escposKot'
import { printForStation } from '../slips/printForStation'
import { TableChips } from './TableChips'
import { useStep } from './useStep'
import { useVoidPin } from './useVoidPin'

export interface VoidDishSheetProps {
  /** One that the kitchen has; null hides it. */
  item: RestItem | null
  /**
   * Used only to find out whether a PIN is needed.
   */
  role: string | null
  /** The order's title, for the slip. */
  where: string
  /**
   * Only its tableId is read here, so that the dish is not offered the table it is already on.
   */
  order: RestOrder
  onClose: () => void
}

/**
 * Keys, put through tr where they are shown. The draft holds the translated text, so a chip is
 * active when its translation equals the reason, even if that was typed by hand.
 */
export const VOID_REASONS = [
  trk('Guest changed mind'),
  trk('Wrong order'),
  trk('Spilled'),
  trk('Not available'),
  trk('Took too long'),
] as const

/**
 * Only decides when the button can be pressed; whether the PIN is right is up to checkPin.
 */
const SHORTEST_PIN = 4

/** In thousandths. */
const ONE = 1000

/** Tells the station, which may have it on the stove. The bill does not wait for the printer. */
function printCancelled(dishes: readonly RestItem[], where: string, reason: string): void {
  // The note of each dish on this slip is the reason for cancelling, not the note it was ordered
  // with.
  const slip = {
    kot: '0',
    stationName: null,
    where,
    at: Date.now(),
    cancelled: true,
    items: dishes.map(({ name, qty }) => ({ name, qty, note: reason })),
  }
  // Not awaited, and a failure is swallowed: the dish is already cancelled by now, and a printer
  // without paper must not make that look undone.
  void printForStation({
    stationId: dishes[0]?.stationId ?? null,
    bytes: (paperMm) => escposKot(slip, paperMm),
    label: tr('Cancel slip'),
    share: false,
  }).catch(() => undefined)
}

/** Wrong PINs count as they do at the lock: else all of them could be tried here. */
function usePinCheck(): (pin: string) => Promise<void> {
  const { checkPin } = useAppLock()
  return async (pin) => {
    // Without a stored hash there is nothing to compare with, so the message says where to set a
    // PIN.
    if (!(await readLock())?.hash) {
      throw new Error(tr('Set an app-lock PIN first, under Menu › Login & security.'))
    }
    // Returning means the PIN was right; each other answer throws, which stops the work that
    // awaits this check.
    switch (await checkPin(pin)) {
      case 'ok':
        return
      case 'wait': {
        // Read again, because the try just made may have changed the record, and the wait shown
        // should be the one that holds now.
        const record = await readLock()
        const left = record ? waitLeft(record, Date.now()) : 0
        throw new Error(trf('Too many wrong tries. Try again in {0}.', countdown(left)))
      }
      // Catches whatever is neither "ok" nor "wait", so an answer added later would count as
      // wrong, not as right.
      default:
        throw new Error(tr('That PIN is not right.'))
    }
  }
}

/** Cancels, reduces or moves a dish that the kitchen has. */
export function VoidDishSheet(props: VoidDishSheetProps) {
  const { item, onClose } = props
  if (!item) return null
  return (
    <DraftSheet<Draft>
      key={item.id}
      title={trf('Cancel {0}', item.name)}
      start={() => ({ reason: '', pin: '', qty: item.qty })}
      onClose={onClose}
    >
      {(form) => <Ways {...props} item={item} form={form} />}
    </DraftSheet>
  )
}

interface Draft {
  reason: string
  pin: string
  /**
   * What shall be left, not what is taken off. It begins with the present quantity.
   */
  qty: string
}

/**
 * Narrows item to one that is there; VoidDishSheet has sorted out null before.
 */
interface WaysProps extends VoidDishSheetProps {
  item: RestItem
  form: SheetForm<Draft>
}

/**
 * A component of its own, so that its hooks run only while there is a dish, and isMoving starts
 * afresh with each one.
 */
function Ways({ item, role, where, order, onClose, form: { draft, set } }: WaysProps) {
  const { reason, pin, qty } = draft
  const person = useAtTheTill()
  // A till has its own rules, and the account's PIN is not for everybody who stands there.
  const needsPin = useVoidPin(role) && !person
  const checkPin = usePinCheck()
  const [isMoving, setMoving] = useState(false)
  const { busy, run } = useStep()
  const hasReason = reason.trim() !== ''
  const step = async (failed: string, work: () => Promise<unknown>) => {
    if (await run(failed, work)) onClose()
  }
  const mayCancel = () => {
    // Names the order as well as the dish, so that whoever is asked can see what it is about.
    const about = [where, trf('Cancel {0}', `${item.qty} × ${item.name}`)]
    return mayAtTheTill('void', dotted(about))
  }
  // "0.5" is 500 thousandths, less than ONE, and needs the same permission as cancelling; "1" does
  // not. Where qtyToMillis gives null, ONE stands in, and the text goes on to reduceDish.
  const reduce = async () => {
    // One roti less is everyday work, and asks nobody; but a hundredth of a thali is none.
    if ((qtyToMillis(qty) ?? ONE) < ONE && !(await mayCancel())) return
    await step(tr('Not reduced'), () => reduceDish(item, qty, reason))
  }
  const cancel = async () => {
    if (!(await mayCancel())) return
    await step(tr('Not cancelled'), async () => {
      // Inside the work, before voidDish: a wrong PIN throws, so the dish stays and no slip is
      // printed.
      if (needsPin) await checkPin(pin)
      const gone = await voidDish(item, reason)
      // An empty list means that nothing was cancelled, so the station gets no slip.
      if (gone.length > 0) printCancelled(gone, where, reason.trim())
    })
  }
  return (
    <>
      <Chips>
        {VOID_REASONS.map((text) => (
          <Chip
            key={text}
            role="radio"
            label={tr(text)}
            active={reason === tr(text)}
            onPress={() => set({ reason: tr(text) })}
          />
        ))}
      </Chips>
      <Field
        label={tr('Why is it cancelled?')}
        value={reason}
        onChangeText={(text) => set({ reason: text })}
      />
      {needsPin && (
        <Field
          secureTextEntry
          label={tr('Your app-lock PIN')}
          keyboardType="number-pad"
          autoComplete="off"
          value={pin}
          onChangeText={(text) => set({ pin: text })}
        />
      )}
      <Btn
        danger
        label={tr('Cancel dish')}
        busy={busy}
        disabled={!hasReason || (needsPin && pin.length < SHORTEST_PIN)}
        onPress={() => void cancel()}
      />
      {qtyMillis(item.qty) > ONE && (
        <>
          <Field
            label={tr('New quantity')}
            keyboardType="decimal-pad"
            value={qty}
            onChangeText={(text) => set({ qty: text })}
          />
          <Btn
            ghost
            label={tr('Reduce the dish')}
            disabled={!hasReason || busy}
            onPress={() => void reduce()}
          />
        </>
      )}
      {!item.comesOn && (
        <Btn ghost label={tr('Move dish')} disabled={busy} onPress={() => setMoving(!isMoving)} />
      )}
      {isMoving && (
        <TableChips
          isLeftOut={(id) => id === order.tableId}
          busy={busy}
          onPick={(id) => void step(tr('Not moved'), () => moveDish(item, id))}
        />
      )}
    </>
  )
}
