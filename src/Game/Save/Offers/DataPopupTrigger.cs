namespace Quorvel.Game.Save;

/// <summary>Counts what leads to the pack offers at the end of levels.</summary>
public sealed class DataPopupTrigger
{
    public int time_Play;
    public int timeShowPopupPackEndGame;
    public int lose_trick;
    public int current;
    public Dictionary<int, int> time = [];

    public DataPopupTrigger ResetTrigger()
    {
        time_Play = 0;
        lose_trick = 0;
        current = 0;
        time = [];
        return this;
    }
}

/// <summary>Offers that are shown once, at their first level.</summary>
public sealed class DataTriggerOneShot
{
    public bool starter_pack;
    public bool vip_pack;
    public bool premium_pack;
}
