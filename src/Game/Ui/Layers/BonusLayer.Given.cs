namespace Quorvel.Game.Ui;

/// <summary>Lifts all pictures below its object, at each call.</summary>
public sealed class BonusLayer : Behaviour
{
    public int bonus;

    public void Bonus()
    {
        foreach (var picture in Object.GetAll<Picture>(alsoInactive: true))
            if (picture.Object != Object) picture.Depth += bonus;
    }
}
