import { OldItemsRegister } from '#/desks/vehicles/oldItems/parts/OldItemsRegister'

/** What customers handed in, as far as it is metal. */
export const OldGold = () => <OldItemsRegister metalOnly />
