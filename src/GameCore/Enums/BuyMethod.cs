namespace GameCoreEngine;

/// <summary>How a new set of prospects is paid for.</summary>
public enum BuyMethod { None = 0, Refresher = 1, Ad = 2, Gem = 3, RefresherEpic = 4 }
