namespace Quorvel.Game.Modes;

/// <summary>One play of one side: its score and its three ships.</summary>
public sealed class RoundCompetitionInfo : Behaviour
{
    private const float ScaleOfShip = 0.45f, ScaleOfHolo = 0.5f;

    public Label lScore = null!;
    public Picture[] sAircraftUse = [], sPlus = [], sX = [];

    /// <summary>Each hangs under its star.</summary>
    public Label[] lStar = [];

    public void SetScore(long score) => lScore.Text = GameContext.FormatNumber(score);

    public void SetAircraftUse(int slot, int aircraftType, int rank)
    {
        var isShown = aircraftType != 0 && rank != 0;
        ShowStar(slot, isShown);
        sAircraftUse[slot].Object.Active = isShown;
        if (!isShown) return;
        lStar[slot].Number = rank + 1;
        Draw(slot, HangarShelf.Ships.PictureOf(aircraftType, (Rank)rank), ScaleOfShip);
    }

    /// <summary>Empty, and still to be filled.</summary>
    public void SetAircraftNone(int slot) => ShowSign(slot, isFree: true);

    /// <summary>Empty for good.</summary>
    public void SetAircraftNoneLock(int slot) => ShowSign(slot, isFree: false);

    public void SetAircraftNotUsed(int slot)
    {
        ShowStar(slot, isShown: false);
        sAircraftUse[slot].Object.Active = false;
    }

    /// <summary>A ship that is not to be seen yet.</summary>
    public void SetAircraftHolo(int slot)
    {
        ShowStar(slot, isShown: false);
        Draw(slot, "aircraft_holo_idle_0", ScaleOfHolo);
    }

    /// <summary>Nothing at all, before a slot is filled anew.</summary>
    public void Clear(int slot)
    {
        SetAircraftNotUsed(slot);
        (sPlus[slot].Object.Active, sX[slot].Object.Active) = (false, false);
    }

    private void ShowSign(int slot, bool isFree)
    {
        SetAircraftNotUsed(slot);
        (sPlus[slot].Object.Active, sX[slot].Object.Active) = (isFree, !isFree);
    }

    private void ShowStar(int slot, bool isShown) => lStar[slot].Object.Parent!.Active = isShown;

    private void Draw(int slot, string picture, float scale)
    {
        sAircraftUse[slot].Sprite = picture;
        sAircraftUse[slot].TakeNaturalSize();
        sAircraftUse[slot].Object.LocalScale = new Vector2(scale);
        sAircraftUse[slot].Object.Active = true;
    }
}
