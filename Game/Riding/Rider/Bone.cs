namespace RiderMotion;

/// <summary>The bones of a person. Both arms and both legs have their bones in the same order.</summary>
enum Bone : byte
{
    Hips, Waist, Ribs, Chest, Neck, Head, HairTop, HairMid, HairEnd,
    ClavicleR, UpperArmR, ForearmR, HandR, ThumbR, FingersR, TipsR, ThighR, ShinR, FootR, ToesR,
    ClavicleL, UpperArmL, ForearmL, HandL, ThumbL, FingersL, TipsL, ThighL, ShinL, FootL, ToesL,
}
