namespace RiderMotion;

/// <summary>What people do with their hands, on their feet as in the saddle.</summary>
enum Gesture { None, Wave, Cheer, Clap, Talk, Pat, OnHip, Stroke }
