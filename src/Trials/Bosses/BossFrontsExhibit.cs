namespace Quorvel.Game.Bosses.Fronts;

/// <summary>All sixteen side by side.</summary>
public sealed class BossFrontsExhibit : IExhibit
{
    public void Show()
    {
        var canvas = new SceneObject("fronts");
        canvas.Add<Canvas>();
        foreach (var (number, front) in Classes.MakeAllBelow<BossFront>().Index())
        {
            var holder = new SceneObject(front.GetType().Name, canvas) { LocalPosition = new Vector2(-264 + number % 4 * 176, 420 - number / 4 * 280) };
            var names = front.Names;
            (front.sDuoi, front.sBung) = (Part(names.Tail, 0, 60, 90), Part(names.Belly, 0, 44, 110));
            (front.sCangTrai, front.sCangPhai) = (Part(names.Claws, -54, -34, 70), Part(names.Claws, 54, -34, 70));
            (front.sLazeTrai, front.sLazePhai) = (Part(names.Lasers, -28, -56, 60), Part(names.Lasers, 28, -56, 60));
            (front.sSungTrai, front.sSungPhai) = (Part(names.Guns, -58, -24, 70), Part(names.Guns, 58, -24, 70));
            front.sDau = Part(names.Head, 0, 0, 124);
            holder.Add(front);

            Picture? Part(string? prefix, float x, float y, float size) => prefix == null ? null
                : (Picture)new SceneObject(prefix, holder) { LocalPosition = new Vector2(x, y) }.Add(new Picture
                {
                    Size = new Vector2(size), Mode = SpriteMode.Simple, FlipX = x > 0
                });
        }
    }
}
