namespace HorseMotion;

/// <summary>
/// The bones up to Belly are turned by the pose; those of the legs follow from the positions of the hooves. Bones of mane and forelock only
/// swing. A rider sits on Seat, and the rider's feet move the stirrups.
/// </summary>
enum Bone
{
    Trunk, Loin, Pelvis, Chest, Withers, Neck1, Neck2, Neck3, Head, Jaw, Lip, EarR, EarL, Tail1, Tail2, Tail3, Tail4, Tail5, Belly,
    ScapulaR, ArmR, ForearmR, ForeCannonR, ForePasternR, ForeHoofR,
    ScapulaL, ArmL, ForearmL, ForeCannonL, ForePasternL, ForeHoofL,
    ThighR, GaskinR, HindCannonR, HindPasternR, HindHoofR,
    ThighL, GaskinL, HindCannonL, HindPasternL, HindHoofL,
    Mane1, Mane1Tip, Mane2, Mane2Tip, Mane3, Mane3Tip, Mane4, Mane4Tip, Forelock, ForelockTip,
    Seat, StirrupR, StirrupL,
}

/// <summary>The order is right before left, and front before back.</summary>
enum Hoof { RightFore, LeftFore, RightHind, LeftHind }
