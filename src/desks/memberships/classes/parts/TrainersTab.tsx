export const TrainersTab = () => null
