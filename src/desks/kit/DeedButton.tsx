import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Btn } from '#/ui/doc/Btn'
import { confirm } from '#/ui/doc/confirm'
import { leaveAfter } from '#/ui/page/useAskedBack'
import { askWay, type Ways } from './askWay'
import { Err } from './Err'
import type { RecordOf } from './rules/form'
import { type AnyWrite, type DeedWords, useAnyDeed } from './useDeed'
import { useMayPress } from './useMayPress'

interface DeedButtonProps<Saved, Sends extends AnyWrite, Told> extends Omit<
  DeedWords<Saved>,
  'settle'
> {
  sends: Sends
  label: string
  send: (keyed: Keyed, told?: Told) => Promise<Saved>
  /** Two things that may have happened, such as `sinceWhen`: `send` is told which. Asked instead of yes or no. */
  ways?: Ways<Told> | undefined
  /** What is asked before it is done; what has no way back always asks. */
  asks?: string | undefined
  /** Above that, where the button's own words are no question. */
  title?: string | undefined
  kind?: 'primary' | 'ghost'
  disabled?: boolean
  /**
   * The `updatedAt` of a record that goes back and forth, such as paused and resumed: the same press after the
   * next round is another, whatever became of this one.
   */
  version?: string | undefined
  /** Once it is done another screen opens: what is typed on this one asks first. */
  leads?: boolean
}

type Final<Saved, Sends extends AnyWrite, Told> = Omit<
  DeedButtonProps<Saved, Sends, Told>,
  'kind' | 'asks'
> & {
  kind: 'danger'
  asks: string
}

/** A button that changes a record by itself, without a form. */
export function DeedButton<Saved, Sends extends AnyWrite, Told = undefined>(
  props: (DeedButtonProps<Saved, Sends, Told> | Final<Saved, Sends, Told>) & RecordOf<Sends>,
) {
  const {
    label,
    send,
    ways,
    asks,
    title = label,
    kind = 'ghost',
    disabled = false,
    version,
    leads = false,
    ...words
  } = props
  const { busy, problem, own, run, mayDo } = useAnyDeed<Saved>(words)
  const { mayPress } = useMayPress(words.sends)
  const doIt = (told?: Told) => run((keyed) => send(keyed, told), version ? { step: version } : {})
  const press = (told?: Told) => (leads ? leaveAfter(() => doIt(told), own) : void doIt(told))
  const ask = () => {
    if (ways) askWay(title, asks ?? '', ways, press)
    else if (asks === undefined) press()
    else confirm(title, asks, label, () => press(), kind === 'danger')
  }
  if (!mayDo) return null
  return (
    <View style={{ flexGrow: 1, flexShrink: 1, gap: 4 }}>
      <Btn
        kind={kind}
        label={busy ? tr('Working…') : label}
        disabled={busy || disabled || !mayPress}
        onPress={ask}
      />
      <Err text={problem} />
    </View>
  )
}
