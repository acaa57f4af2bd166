/*
 * Looks up a salt or brand name and shows one card for each salt found, with its brands, their
 * prices and their distance from the cheapest. The search text is the only state: SearchBox sets
 * it, and once it is long enough it drives the load. The brands are drawn in the order of the
 * answer, as nothing here sorts them.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Line } from '#/desks/kit/Line'
import { Answer } from '#/desks/kit/Answer'
import { brandPricePaise, priceGapKind } from '#/desks/retail/rules/priceGap'
import { getGenericSearch, type SaltBrands } from '#/desks/retail/pharmacy/care/client'
import { SearchBox } from '#/desks/retail/pharmacy/parts/SearchBox'
import { DASH } from '#/desks/retail/pharmacy/rules/registerCells'

/**
 * Below this length nothing is loaded and a note asks for more: 'P' gives the note, 'Pa' starts a
 * search.
 */
const LEAST_LETTERS = 2

/**
 * Puts the price gap in words. No gap from priceGapKind gives the dash, and 'same' ignores the
 * amount. Otherwise the amount is formatted: a kind of 'cheaper' with 250 reads as the price of
 * 250 paise followed by 'cheaper', and any other kind reads as 'more'.
 */
function gapWords(gapPaise: number | null | undefined): string {
  const gap = priceGapKind(gapPaise)
  if (!gap) return DASH
  const [kind, paise] = gap
  if (kind === 'same') return tr('Cheapest')
  return kind === 'cheaper'
    ? trf('{0} cheaper', formatPaise(paise))
    : trf('{0} more', formatPaise(paise))
}

/** All brands of a salt, for whoever wants the same medicine for less. */
export function GenericSearch() {
  const [asked, setAsked] = useState('')
  const isAsked = asked.length >= LEAST_LETTERS
  // Passing null in place of a loader is what holds back a search that is too short.
  const load = useLoad(isAsked ? () => getGenericSearch(asked) : null, [asked])
  return (
    <>
      <Body strong>{tr('Search by generic name')}</Body>
      <Body dim>
        {tr(
          'Type the salt or a brand name. You see every brand of that salt, the cheapest first, and how much more each costs.',
        )}
      </Body>
      <SearchBox
        value={asked}
        onAsk={setAsked}
        placeholder={tr('Paracetamol, Dolo, Azithromycin…')}
      />
      {!isAsked && <Note>{tr('Type at least two letters.')}</Note>}
      <Answer load={load}>
        {({ items }) =>
          items.length === 0 ? (
            <Card>
              <Body>{tr('No medicine with this salt is on your list.')}</Body>
            </Card>
          ) : (
            items.map((salt) => <SaltCard key={salt.salt} {...salt} />)
          )
        }
      </Answer>
    </>
  )
}

const SaltCard = ({ salt, items }: SaltBrands) => (
  <Card>
    <Body strong>{salt}</Body>
    {items.map((brand) => {
      // Can be null, and the right side of the line then stays empty. The MRP in the line below
      // the name is tested separately, so one can show without the other.
      const price = brandPricePaise(brand)
      return (
        <Line
          key={brand.id}
          title={brand.name}
          sub={dotted([
            brand.maker,
            brand.mrpPaise !== null && `${tr('MRP')} ${formatPaise(brand.mrpPaise)}`,
            brand.inStock ? trf('{0} in stock', brand.quantityOnHand) : tr('Out of stock'),
            gapWords(brand.moreThanCheapestPaise),
          ])}
          right={price === null ? undefined : formatPaise(price)}
        />
      )
    })}
  </Card>
)
