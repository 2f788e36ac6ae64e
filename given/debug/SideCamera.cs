namespace Game;

public static class GivenSideCamera
{
    extension(SideCamera camera)
    {
        // ---- debug/TestScenes.cs

        public ref float cameraHeight => ref camera.Height;
        public ref float cameraDistance => ref camera.Distance;
    }
}
