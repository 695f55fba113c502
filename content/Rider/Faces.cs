namespace Content;

/// <summary>The available faces. To make another one, add a line.</summary>
static class Faces
{
    public static readonly (string Name, Features Face)[] All =
    [
        // For the player.
        ("Open", new(22) { Lips = 0.3f, Mouth = 0.2f, Eyes = 0.3f, Brows = 0.3f }),
        ("Merry", new(17) { Width = 0.5f, Cheeks = 0.8f, Nose = -0.4f, Lips = 0.3f, Mouth = 0.7f, Eyes = 0.4f, Brows = 0.2f, Ears = 0.3f }),
        ("Gentle", new(27) { Width = -0.2f, Jaw = -0.6f, Chin = -0.3f, Cheeks = 0.3f, Nose = -0.3f, Lips = 0.5f, Eyes = 0.5f,
            Tilt = -0.4f, Brows = 0.1f }),
        ("Bold", new(25) { Jaw = 0.7f, Chin = 0.5f, Cheeks = -0.2f, Nose = 0.4f, Bridge = 0.6f, Lips = 0.2f, Mouth = 0.4f, Tilt = 0.3f,
            Brows = 0.9f }),
        ("Curious", new(14) { Width = 0.2f, Cheeks = 0.4f, Nose = -0.5f, Mouth = -0.2f, Eyes = 0.8f, Tilt = 0.3f, Brows = 0.4f,
            Ears = 0.6f }),
        ("Quiet", new(31) { Width = -0.5f, Jaw = -0.2f, Cheeks = -0.3f, Nose = 0.2f, Bridge = 0.4f, Lips = -0.1f, Mouth = -0.3f,
            Eyes = 0.1f, Brows = 0.5f }),
        ("Sunny", new(20) { Width = 0.1f, Cheeks = 0.5f, Nose = 0.1f, Wings = 0.7f, Lips = 1, Mouth = 0.6f, Eyes = 0.4f, Tilt = 0.5f,
            Brows = 0.5f }),
        ("Keen", new(24) { Width = -0.6f, Jaw = 0.1f, Chin = 0.4f, Cheeks = -0.4f, Nose = 0.3f, Bridge = 0.8f, Wings = -0.4f, Tilt = 0.7f,
            Brows = 0.6f }),
        ("Steady", new(38) { Width = 0.6f, Jaw = 1, Chin = 0.4f, Nose = 0.6f, Wings = 0.5f, Lips = -0.2f, Mouth = 0.3f, Eyes = -0.4f,
            Brows = 1 }),
        ("Dreamy", new(19) { Jaw = -0.4f, Cheeks = 0.2f, Nose = -0.2f, Bridge = -0.5f, Lips = 0.7f, Eyes = 0.6f, Tilt = -0.2f,
            Brows = 0.3f }),
        ("Proud", new(33) { Width = -0.3f, Jaw = 0.3f, Chin = 0.7f, Nose = 0.7f, Bridge = 0.9f, Wings = 0.3f, Lips = 0.8f, Mouth = 0.3f,
            Tilt = 0.4f, Brows = 0.7f }),
        ("Cheeky", new(15) { Width = 0.3f, Jaw = -0.2f, Cheeks = 0.6f, Nose = -0.6f, Wings = 0.2f, Mouth = 0.8f, Eyes = 0.2f, Tilt = 0.6f,
            Brows = 0.6f, Ears = 0.8f }),
        ("Weathered", new(52) { Width = 0.2f, Jaw = 0.5f, Cheeks = -0.2f, Nose = 0.5f, Lips = -0.2f, Mouth = 0.4f, Eyes = -0.2f,
            Brows = 0.8f, Ears = 0.4f }),
        ("Wise", new(66) { Width = -0.1f, Cheeks = 0.5f, Nose = 0.3f, Lips = 0.2f, Mouth = 0.5f, Eyes = 0.3f, Brows = 0.1f, Ears = 0.5f }),
        ("Bearded", new(35) { Width = 0.4f, Jaw = 0.8f, Chin = 0.4f, Nose = 0.5f, Wings = 0.4f, Eyes = -0.3f, Brows = 1, Beard = 0.010f }),

        // For the characters in the valley.
        ("Zephine", new(61) { Width = -0.5f, Jaw = 0.2f, Chin = 0.4f, Nose = 0.5f, Bridge = 0.6f, Wings = 0.7f, Lips = 0.9f, Mouth = 0.5f,
            Eyes = -0.4f, Tilt = 0.3f, Brows = 0.1f, Cheeks = 0.2f }),
        ("Calyra", new(38) { Width = -0.6f, Jaw = 0.1f, Chin = 0.2f, Nose = 0.2f, Bridge = 0.4f, Lips = 0.1f, Eyes = 0.2f, Tilt = 0.6f,
            Brows = 0.9f, Cheeks = -0.4f }),
        ("Dorin", new(44) { Width = 0.7f, Jaw = 1, Chin = 0.5f, Nose = 0.9f, Bridge = 0.6f, Wings = 0.5f, Lips = -0.2f, Mouth = 0.3f,
            Eyes = -0.6f, Tilt = -0.3f, Brows = 1.3f, Ears = 0.6f, Beard = 0.012f }),
        ("Pimsy", new(11) { Width = 0.2f, Cheeks = 0.4f, Eyes = 0.3f, Brows = 0.5f, Ears = 0.5f, Mouth = 0.4f }),
        ("Vessa", new(58) { Width = -0.5f, Jaw = -0.1f, Chin = 0.4f, Nose = 0.4f, Bridge = 0.8f, Wings = -0.5f, Lips = 0.1f, Eyes = -0.1f,
            Tilt = 0.4f, Brows = -0.2f, Cheeks = 0.3f }),
        ("Yolet", new(23) { Chin = 0.2f, Nose = -0.1f, Wings = 0.6f, Lips = 0.9f, Mouth = 0.6f, Eyes = 0.4f, Tilt = 0.5f, Brows = 0.5f,
            Cheeks = 0.3f }),
        ("Tamsa", new(84) { Width = 0.2f, Jaw = -0.4f, Chin = 0.2f, Nose = 0.6f, Wings = 0.3f, Lips = 0.1f, Eyes = 0.5f, Cheeks = 1.2f,
            Ears = 0.8f, Mouth = 0.6f }),
    ];
}
