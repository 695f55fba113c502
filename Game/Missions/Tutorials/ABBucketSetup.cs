/// <summary>Which of two parts the first hour has, and in which order. The numbers are saved, the names come from an experiment.</summary>
enum ABBucketSetup { DressUpThenTimeTrial, TimeTrialThenDressUp, DressUpOnly, TimeTrialOnly }
