/** A browser draws after each thing that is done, however many have waited. */
export function takeTouchesInTurn(): void {}
