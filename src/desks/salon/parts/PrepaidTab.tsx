/*
 * Lists what clients have paid ahead and opens the form to sell more of it. The chosen kind picks
 * the list, the words and the form behind the sell button; a typed voucher code overrides the kind
 * for the list alone. Kind, status and code are kept by useVisitState, and a change in what is
 * asked for loads the list again. One open-form state, shared by the three forms, has to be left
 * properly before the kind changes.
 */
import { Answer } from '#/desks/kit/Answer'
import { CloseForm } from '#/desks/kit/useDeed'
import { useOpenForm } from '#/desks/kit/useOpenForm'
import { useVisitState } from '#/desks/kit/useVisitState'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr, trk } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Here } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { salonPasses } from '../client'
import type { PassKind, SalonPass } from '../rules/salon'
import { PassCard } from './PassCard'
import { SellPackage } from './SellPackage'
import { TakeMoney } from './TakeMoney'

/**
 * Built once when the module loads, so the texts are only marked with trk here and go through tr
 * at the moment they are shown. The Record type makes a new kind fail to compile until it has both
 * texts.
 */
const WORDS: Readonly<Record<PassKind, { sell: string; empty: string }>> = {
  PACKAGE: {
    sell: trk('Sell a package'),
    empty: trk(
      'Sell a package of sessions, like 5 facials for one price. Each visit ticks one off.',
    ),
  },
  WALLET: {
    sell: trk('Top up a wallet'),
    empty: trk(
      'A wallet holds money a client paid ahead. It pays their next bills; GST comes with the bill it pays.',
    ),
  },
  VOUCHER: {
    sell: trk('Sell a gift voucher'),
    empty: trk('A gift voucher is sold for an amount and used by whoever has the code.'),
  },
}

/** What clients have paid ahead: sessions, money and vouchers. */
export function PrepaidTab() {
  const [kind, setKind] = useVisitState<PassKind>('kind', () => 'PACKAGE')
  const [status, setStatus] = useVisitState<'open' | 'all'>('passes', () => 'open')
  // Kept in capitals by onChangeText, because autoCapitalize only steers the on-screen keyboard: a
  // pasted 'ab12' still becomes 'AB12'.
  const [code, setCode] = useVisitState('code', () => '')
  // Paused and trimmed, so a code of spaces alone counts as no code and the list stays with the
  // chosen kind.
  const asked = usePaused(code.trim())
  // A code is looked for among all kinds.
  const wanted = asked === '' ? kind : undefined
  // The status goes along even with a code, so the search stays within 'To use' unless the desk
  // switches to the wider list. Since wanted is undefined during a code search, changing the kind
  // then does not load again.
  const load = useLoad(
    () => salonPasses({ kind: wanted, status, code: asked }),
    [wanted, status, asked],
  )
  // openId holds a kind, so pressing the sell button twice opens and shuts the same form. The kind
  // chips go through place.leave, which gets the change of kind and the closing as one step;
  // otherwise a wallet form could stand under the package words.
  const { place, openId, toggle, close } = useOpenForm()
  return (
    <>
      <Chips<PassKind>
        options={[
          ['PACKAGE', tr('Packages')],
          ['WALLET', tr('Wallets')],
          ['VOUCHER', tr('Gift vouchers')],
        ]}
        value={kind}
        onChange={(next) => place.leave(() => (setKind(next), close()))}
      />
      <Chips<'open' | 'all'>
        options={[
          ['open', tr('To use')],
          ['all', tr('Show used up and ended too')],
        ]}
        value={status}
        onChange={setStatus}
      />
      <Input
        placeholder={tr('Voucher code')}
        autoCapitalize="characters"
        value={code}
        onChangeText={(text) => setCode(text.toUpperCase())}
        style={{ marginBottom: 8 }}
      />
      <BtnRow>
        <Btn flex={1} label={tr(WORDS[kind].sell)} onPress={() => toggle(kind)} />
      </BtnRow>
      <Here value={place}>
        <CloseForm value={close}>
          {openId === 'PACKAGE' && <SellPackage />}
          {openId === 'WALLET' && <TakeMoney />}
          {openId === 'VOUCHER' && <TakeMoney isVoucher />}
        </CloseForm>
      </Here>
      <Answer load={load} rows={3}>
        {({ items }) =>
          items.length === 0 ? (
            <EmptyState title={tr('Nothing here yet')} body={tr(WORDS[kind].empty)} />
          ) : (
            <Passes passes={items} />
          )
        }
      </Answer>
    </>
  )
}

/**
 * A component of its own because useFirst is a hook, and the list is known only inside Answer's
 * callback, where hooks may not be called.
 */
function Passes({ passes }: { passes: readonly SalonPass[] }) {
  const { first, more } = useFirst(passes)
  return (
    <>
      {first.map((pass) => (
        <PassCard key={pass.id} pass={pass} />
      ))}
      {more}
    </>
  )
}
