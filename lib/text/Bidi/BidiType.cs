namespace Quorvik.UI;

/// <summary>How a letter behaves where writing directions meet.</summary>
enum BidiType : byte { L, R, AL, EN, ES, ET, AN, CS, NSM, BN, B, S, WS, ON, LRE, LRO, RLE, RLO, PDF, LRI, RLI, FSI, PDI }
