export const Reminders = () => null
