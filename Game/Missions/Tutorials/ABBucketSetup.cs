/// <summary>
/// The parts and the order of the first hour, chosen by an experiment. The numbers are saved, and the names are used by the experiment.
/// </summary>
enum ABBucketSetup { DressUpThenTimeTrial, TimeTrialThenDressUp, DressUpOnly, TimeTrialOnly }
