namespace RiderMotion;

/// <summary>Of every person. Those of the arms and legs come in the same order on both sides.</summary>
enum Bone : byte
{
    Hips, Waist, Ribs, Chest, Neck, Head, HairTop, HairMid, HairEnd,
    ClavicleR, UpperArmR, ForearmR, HandR, ThumbR, FingersR, TipsR, ThighR, ShinR, FootR, ToesR,
    ClavicleL, UpperArmL, ForearmL, HandL, ThumbL, FingersL, TipsL, ThighL, ShinL, FootL, ToesL,
}
