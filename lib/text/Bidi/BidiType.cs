namespace Quorvik.UI;

/// <summary>The bidirectional character types of Unicode.</summary>
enum BidiType : byte { L, R, AL, EN, ES, ET, AN, CS, NSM, BN, B, S, WS, ON, LRE, LRO, RLE, RLO, PDF, LRI, RLI, FSI, PDI }
