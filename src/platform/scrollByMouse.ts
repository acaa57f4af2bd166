/** Fingers need neither scroll bars nor a wheel. */
export function scrollByMouse(): void {}
