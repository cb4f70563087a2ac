namespace Quillon.Bench;

/// <summary>What nodes and components cost by themselves.</summary>
internal sealed class SceneObjects : Measurement
{
    sealed class Mover : Component
    {
        public Node? Target;

        protected override void OnStep() => Node.LocalPosition += Vector3.UnitX;
    }

    public override void Run()
    {
        // A list of fifty rows, each with a picture, a shape and a button that refer to one another.
        var list = new Node("List") { Active = false };
        for (int i = 0; i < 50; i++)
        {
            var row = list.AddChild("Row").Stretch();
            row.AddChild("Picture").Stretch().Add<Image>();
            row.AddChild("Ground").Stretch().Add<Shape>();
            row.Add<Mover>().Target = row.AddChild("Button").Stretch().Add<Button>().Node;
        }
        list.Active = true;
        List<Node> copies = [];
        Report("Copy of a template of 200 objects", Median(Sample(300, () => copies.Add(list.Copy()))), "ms", 1);
        foreach (var node in copies.Append(list)) node.DestroyNow();

        var crowd = new Node("Crowd");
        for (int i = 0; i < 10_000; i++) crowd.AddChild("Mover").Add<Mover>();
        Report("Frame with 10,000 moving objects", Median(Sample(600, () => Engine.Step())), "ms", 1);
        Report("The same, allocated", BytesPerCall(600, () => Engine.Step()), "bytes", 0);
    }
}
