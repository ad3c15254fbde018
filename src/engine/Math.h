// Vectors, rotations and transforms. x right, y up, z into the screen; angles in degrees.
#pragma once
#include <cmath>
#include <cstdint>
#include <limits>
#include <numbers>

namespace engine {

constexpr float kDegrees = std::numbers::pi_v<float> / 180;

struct Vec2 {
    float x = 0, y = 0;
    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator-(Vec2 a) { return {-a.x, -a.y}; }
    friend Vec2 operator*(Vec2 a, float f) { return {a.x * f, a.y * f}; }
    friend Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    friend bool operator==(Vec2, Vec2) = default;
};
inline float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
inline float Length(Vec2 a) { return std::hypot(a.x, a.y); }

struct Vec3 {
    float x = 0, y = 0, z = 0;
    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr explicit Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
    Vec2 Flat() const { return {x, y}; }
    friend Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vec3 operator-(Vec3 a) { return {-a.x, -a.y, -a.z}; }
    friend Vec3 operator*(Vec3 a, float f) { return {a.x * f, a.y * f, a.z * f}; }
    friend Vec3 operator*(Vec3 a, Vec3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    friend bool operator==(Vec3, Vec3) = default;
};
inline float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline Vec3 Cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
inline float Length(Vec3 a) { return std::sqrt(Dot(a, a)); }
// A vector too short to have a direction gives zero.
inline Vec3 Normalized(Vec3 a) {
    float length = Length(a);
    return length > 1e-5f ? a * (1 / length) : Vec3{};
}

struct Vec4 {
    float x = 0, y = 0, z = 0, w = 0;
    friend bool operator==(Vec4, Vec4) = default;
};

// Parts from 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    friend Color operator*(Color p, Color q) { return {p.r * q.r, p.g * q.g, p.b * q.b, p.a * q.a}; }
    friend bool operator==(Color, Color) = default;
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;  // the lower left corner and the size
    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vec2 Middle() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x < Right() && p.y < Top(); }
    // Touching edges do not count.
    bool Overlaps(const Rect& o) const { return x < o.Right() && o.x < Right() && y < o.Top() && o.y < Top(); }
    friend bool operator==(const Rect&, const Rect&) = default;
};

struct Quat {
    float x = 0, y = 0, z = 0, w = 1;
    static Quat About(Vec3 axis, float degrees);
    // Turns about z, then x, then y.
    static Quat Euler(Vec3 degrees);
    // Looks along `forward`; a zero vector gives no rotation.
    static Quat Look(Vec3 forward, Vec3 up = {0, 1, 0});
    Vec3 ToEuler() const;  // each in [0, 360)
    Quat Inverse() const { return {-x, -y, -z, w}; }
    // `a * b` applies b in a's frame.
    friend Quat operator*(Quat a, Quat b) {
        return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z, a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x,
                a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
    }
    friend Vec3 operator*(Quat q, Vec3 v) {
        Vec3 u{q.x, q.y, q.z};
        Vec3 t = Cross(u, v) * 2;
        return v + t * q.w + Cross(u, t);
    }
    friend bool operator==(Quat, Quat) = default;
};

// Three axes and an origin.
struct Affine {
    Vec3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, origin;
    static Affine Of(Vec3 position, Quat rotation, Vec3 scale);
    Vec3 Vector(Vec3 v) const { return x * v.x + y * v.y + z * v.z; }
    Vec3 Point(Vec3 p) const { return Vector(p) + origin; }
    // A scale of 0 gives zeros on that axis.
    Affine Inverse() const;
    friend Affine operator*(const Affine& a, const Affine& b) { return {a.Vector(b.x), a.Vector(b.y), a.Vector(b.z), a.Point(b.origin)}; }
};

// An angle in [0, 360).
inline float WrapDegrees(float degrees) {
    float wrapped = std::fmod(degrees, 360.0f);
    if (wrapped < 0) wrapped += 360;
    return wrapped >= 360 ? 0 : wrapped;
}

// Approaches a target without passing it. The caller keeps the velocity.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime);

// Floats from outside become integers here: the nearest that fits, and 0 for what is no number.
template <class T> T ToInteger(double value) {
    if (std::isnan(value)) return 0;
    constexpr double low = static_cast<double>(std::numeric_limits<T>::min());
    constexpr double high = static_cast<double>(std::numeric_limits<T>::max());
    if (value <= low) return std::numeric_limits<T>::min();
    if (value >= high) return std::numeric_limits<T>::max();
    return static_cast<T>(value);
}

}  // namespace engine
