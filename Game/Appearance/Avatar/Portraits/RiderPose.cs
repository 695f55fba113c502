/// <summary>How riders hold themselves for pictures: one frame of a clip each. The last two sit on a horse.</summary>
enum RiderPose { Standing, HandOnHip, BesideHorse, BetweenHorses, Cheering, Talking, Sitting, Waving, Galloping, Cantering, FlagInHand }
