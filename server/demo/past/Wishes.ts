/*
 * Makes up what customers want, as pairs of a place and an amount in millis. All chance comes from
 * the dice handed in, so equal rolls in equal order give equal wishes; an added or moved roll
 * changes all that follow. Only wishes are made here, and nothing is taken from the shelves.
 */
import { DAILY, FESTIVE, type Goods, MONTHLY } from './baskets'
import { isAfterPayDay, isBeforeFestival } from './calendar'
import type { Place, Shelves } from './Shelves'

/**
 * Has to return a whole number from 0 to sides - 1, as pick uses it as an index.
 */
export type Dice = (sides: number) => number
export type Wanted = readonly [place: Place, millis: number]

/**
 * Each name stands here as often as its weight says, so a plain pick favours daily things.
 */
const OFTEN = Object.entries(DAILY).flatMap(([name, [often, most]]) =>
  Array.from({ length: often }, () => [name, most] as const),
)

/** What people want when they come in. */
export class Wishes {
  readonly #shelves: Shelves
  readonly #dice: Dice

  constructor(shelves: Shelves, dice: Dice) {
    this.#shelves = shelves
    this.#dice = dice
  }

  pick<One>(some: readonly One[]): One {
    return some[this.#dice(some.length)]!
  }

  /** Of each row one thing; now and then there still is some of it. */
  needs(rows: readonly Goods[], haveOneIn: number): Wanted[] {
    return rows.flatMap((row): Wanted[] => {
      const [name, count] = this.pick(Object.entries(row))
      return this.#dice(haveOneIn) === 0 ? [] : [[this.#shelves.named(name), count * 1000]]
    })
  }

  month(): Wanted[] {
    return this.needs(MONTHLY, 2)
  }

  /** Daily things, and some from any shelf. */
  week(): Wanted[] {
    // Leaves out items without a shelf and those above 300 rupees.
    const any = this.#shelves.all.filter(
      ({ item, shelf }) => shelf && (item.sellingPricePaise ?? 0) <= 300_00,
    )
    // Two to five more things, one of each pick.
    const others = Array.from({ length: 2 + this.#dice(4) }, (): Wanted => [this.pick(any), 1000])
    return [...this.#fewThings(), ...others]
  }

  #fewThings(): Wanted[] {
    return Array.from({ length: 1 + this.#dice(4) }, () => {
      const [name, most] = this.pick(OFTEN)
      return [this.#shelves.named(name), 1000 * (1 + this.#dice(most))]
    })
  }

  /** Of whoever comes in on that day. */
  anybodys(day: string): Wanted[] {
    const kind = this.#dice(10)
    const festive = isBeforeFestival(day) && kind < 7 ? this.needs(FESTIVE, 3) : []
    // A month's shopping comes up in five of ten rolls after pay day, otherwise in one. Of the
    // rest, rolls below 6 buy for a week and 6 to 9 buy a few things.
    if (kind < (isAfterPayDay(day) ? 5 : 1)) return [...this.month(), ...festive]
    return [...(kind < 6 ? this.week() : this.#fewThings()), ...festive]
  }
}
