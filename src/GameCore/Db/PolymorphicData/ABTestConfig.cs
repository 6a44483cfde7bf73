namespace GameCoreEngine;

/// <summary>Days without ads after the account was created: B for the players with AbTest.NoAds, A for the others.</summary>
public class ABTestConfig
{
    public int daysDurationA;
    public int daysDurationB;
}
