export const TimetableTab = () => null
