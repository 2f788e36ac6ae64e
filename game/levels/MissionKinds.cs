namespace Game;

// The kinds of runs and missions, and their details. The numeric values are stored with the levels.

public enum GameModeType { GMT_EndlessRun, GMT_Missions }

public enum MissionTypes { MT_Collection, MT_Challenges, MT_Catching, MT_WordFinding, MT_BringBackHere, MT_MultipleCollection, MP_MT_EndlessRun }

public enum CollectionItemTypes { Coins, Diamonds, Pendants, Rings, Hats, Coolers, Carcanets, Torcs, Necklaces }

/// <summary>The lost items that the hero brings back. Their names are also keys of translated texts.</summary>
public enum BringBackItems { Hat, Cooler, Ring, Pendant, Carcanet, Torc, Necklace }

/// <summary>CT_Jump_Slide only occurs in the level tables, where it stands for either a jump or a slide.</summary>
public enum ChallengesTypes { CT_Kick, CT_Throw, CT_Jump, CT_Slide, CT_Jump_Slide }

public enum CatchingModeTypes { CT_Time, CT_Dist, CT_Energy }

public enum MultipleCollectionDetails { MCD_ObjType, MCD_ObjProb, MCD_Target, MCD_MinDist, MCD_PlacingProb }
