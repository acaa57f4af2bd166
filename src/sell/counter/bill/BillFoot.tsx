/*
 * Draws the foot of the bill: the total, a patient row, medicine warnings, a stop reason or a
 * warning, three actions and the pay button. It keeps no state of its own; on each render it works
 * out one total text and one rule for paying, and hands them to small memo components. A press
 * goes back up through the handlers in the inputs. The total text is also a signal: null means
 * that there is no amount to pay, and the pay button then drops the amount from its label.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { warningSentence } from '#/desks/retail/rules/drugWarnings'
import { tr, trc, trf } from '#/i18n/tr'
import { fonts, ripple, soft, themed } from '#/ui/theme/theme'
import { useSteady } from '#/sell/till/look/useSteady'
import type { BillViewInputs } from './BillView'
import { Fitted } from '#/ui/Fitted'

/** A phone on its side: the lines need the room, and the button says the total too. */
const SHORT = 480

/** What is to pay, and the way there. It stays in sight while the lines scroll. */
export function BillFoot(bill: BillViewInputs) {
  const { styles, ripples } = useLook()
  // rx has three states: null hides the patient row, an empty string asks for patient and doctor,
  // and a name is shown for changing. A plain truth test instead of the null check would hide the
  // request.
  const { priced, lines, preview, discountLabel, stopText, rx } = bill
  const { height } = useWindowDimensions()
  // Unknown at first.
  const isShort = height > 0 && height < SHORT
  const isEmpty = lines.length === 0
  // Null has two causes, which the total row tells apart by isEmpty: an empty cart shows ₹0.00, a
  // cart without a price shows "…". A totalPaise of 4700 gives ₹47.00.
  const total = priced && !isEmpty ? formatPaise(priced.bill.totalPaise) : null
  // memo compares handlers by identity, so one that the parent makes anew on each render would
  // redraw Actions and PayButton every time. onRx goes without this, as its button is drawn right
  // here.
  const onDiscount = useSteady(bill.onDiscount)
  const onHold = useSteady(bill.onHold)
  const onClear = useSteady(bill.onClear)
  const onPay = useSteady(bill.onPay)
  // Neither bill.warning nor medicineWarnings counts here: they are shown and the sale can go on.
  // A filled cart without a price cannot be paid, yet it can still be held or cleared.
  const canPay = !preview && total !== null && bill.count > 0 && !stopText
  return (
    <View style={styles.foot}>
      {!isShort && <Total text={isEmpty ? formatPaise(0) : (total ?? '…')} />}
      {rx !== null && (
        <Pressable
          role="button"
          disabled={preview}
          onPress={bill.onRx}
          android_ripple={ripples.accent}
          style={styles.rx}
        >
          <Text style={styles.rxText}>
            {rx ? trf('Patient: {0} — tap to change', rx) : tr('Patient and doctor — tap to enter')}
          </Text>
        </Pressable>
      )}
      {bill.medicineWarnings?.map((warning) => (
        <Text
          key={[warning.effect, ...warning.items].join('|')}
          role="alert"
          style={warning.level === 'high' ? styles.stop : styles.warning}
        >
          {warningSentence(warning, tr)}
        </Text>
      ))}
      {stopText && (
        <Text style={styles.stop} aria-live="polite">
          {stopText}
        </Text>
      )}
      {!stopText && bill.warning && (
        <Text style={styles.warning} aria-live="polite">
          {bill.warning}
        </Text>
      )}
      <Actions
        discountLabel={discountLabel}
        disabled={preview || isEmpty}
        onDiscount={onDiscount}
        onHold={onHold}
        onClear={onClear}
      />
      <PayButton total={total} disabled={!canPay} onPress={onPay} />
    </View>
  )
}

// Each is drawn again only for what it shows itself: of a scan that is the total, twice.

const Total = memo(function Total({ text }: { text: string }) {
  // The text is compared by value, so a render that leaves the amount as it was skips this row.
  const { styles } = useLook()
  return (
    <View style={styles.totalRow}>
      <Text style={styles.totalWord}>{tr('Total')}</Text>
      <Fitted style={styles.total} least={0.6}>
        {text}
      </Fitted>
    </View>
  )
})

interface ActionsProps extends Pick<
  BillViewInputs,
  'discountLabel' | 'onDiscount' | 'onHold' | 'onClear'
> {
  /**
   * One switch for all three buttons: set in a preview and on an empty cart, but not by a stop
   * reason.
   */
  disabled: boolean
}

/**
 * The total is not among the props, so a scan that changes just the amount passes these buttons
 * by. The first line of a bill does redraw them, because disabled turns false.
 */
const Actions = memo(function Actions(props: ActionsProps) {
  const { discountLabel, disabled, onDiscount, onHold, onClear } = props
  const { styles } = useLook()
  return (
    <View style={styles.actions}>
      <Action
        accent
        label={discountLabel ? trf('Discount {0}', discountLabel) : tr('Discount')}
        disabled={disabled}
        onPress={onDiscount}
      />
      <Action label={tr('Hold')} disabled={disabled} onPress={onHold} />
      <Action label={trc('bill', 'Clear')} disabled={disabled} onPress={onClear} />
    </View>
  )
})

interface ActionProps {
  label: string
  accent?: boolean
  disabled: boolean
  onPress: () => void
}

/**
 * Needs no memo of its own, since it is drawn from Actions, which has one. In the style list the
 * faded look comes last and adds to the accent colours.
 */
function Action({ label, accent = false, disabled, onPress }: ActionProps) {
  const { styles, ripples } = useLook()
  return (
    <Pressable
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      android_ripple={accent ? ripples.accent : ripples.plain}
      style={[styles.action, accent && styles.accentAction, disabled && styles.off]}
    >
      <Text style={[styles.actionText, accent && styles.accentText]} numberOfLines={2}>
        {label}
      </Text>
    </Pressable>
  )
}

interface PayButtonProps {
  /** Null while there is nothing to pay. */
  total: string | null
  /**
   * Not the same as a null total: with a stop reason or in a preview the button can still read
   * "Pay ₹47.00", but faded and without a press.
   */
  disabled: boolean
  onPress: () => void
}

/**
 * On a short window this label is the one place where the foot shows the amount, so the total has
 * to stay in it.
 */
const PayButton = memo(function PayButton({ total, disabled, onPress }: PayButtonProps) {
  const { styles, ripples } = useLook()
  return (
    <Pressable
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      android_ripple={ripples.pay}
      style={[styles.pay, disabled ? styles.off : styles.raised]}
    >
      <Text style={styles.payText}>{total ? trf('Pay {0}', total) : trc('bill', 'Pay')}</Text>
    </Pressable>
  )
})

/**
 * Stands below its users, which works because they call it while rendering, after the module has
 * loaded. Each component calls it for itself, so no style objects pass through the memo props.
 */
const useLook = themed((t) => ({
  ripples: {
    accent: ripple(t.accentInk),
    plain: ripple(t.textPrimary),
    pay: ripple(t.accentText),
  },
  styles: StyleSheet.create({
    foot: {
      borderWidth: 1,
      borderRadius: 18,
      padding: 12,
      gap: 10,
      backgroundColor: t.card,
      borderColor: t.cardBorder,
      ...soft(t, 'raise'),
    },
    totalRow: { flexDirection: 'row', alignItems: 'baseline', gap: 12 },
    totalWord: { fontFamily: fonts.semibold, fontSize: 16, color: t.textSecondary },
    total: {
      flex: 1,
      fontFamily: fonts.heading,
      fontSize: 30,
      lineHeight: 38,
      textAlign: 'right',
      fontVariant: ['tabular-nums'],
      color: t.textPrimary,
    },
    rx: {
      minHeight: 44,
      borderRadius: 12,
      paddingHorizontal: 12,
      justifyContent: 'center',
      backgroundColor: t.accentSoft,
    },
    rxText: { fontFamily: fonts.semibold, fontSize: 14, color: t.accentInk },
    warning: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 19, color: t.warning },
    stop: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 19, color: t.danger },
    actions: { flexDirection: 'row', gap: 8 },
    // As wide as its word needs: beside a narrow tablet's items three equal ones would break it.
    action: {
      flexGrow: 1,
      flexShrink: 1,
      minWidth: 56,
      minHeight: 46,
      borderWidth: 1,
      borderRadius: 12,
      paddingHorizontal: 6,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: t.chipBg,
      borderColor: t.cardBorder,
    },
    accentAction: { backgroundColor: t.accentSoft, borderColor: t.accentInk },
    actionText: {
      fontFamily: fonts.semibold,
      fontSize: 14,
      textAlign: 'center',
      color: t.textPrimary,
    },
    accentText: { color: t.accentInk },
    pay: {
      minHeight: 58,
      borderRadius: 14,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: t.accent,
    },
    raised: { ...soft(t, 'raiseSm') },
    payText: { fontFamily: fonts.semibold, fontSize: 19, color: t.accentText },
    off: { opacity: 0.5 },
  }),
}))
